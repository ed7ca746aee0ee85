namespace Pivran.Desktop;

/// <summary>A row of the grown-ups' page that turns something on and off. The whole row is its button.</summary>
public sealed class HostSwitch : Component
{
    const float SlideSeconds = 0.12f;

    [Scene] Button button;
    [Scene] Image picture;
    [Scene] Text label;
    [Scene] Panel track;
    [Scene] SceneObject knob;
    [Scene] Color on, off;

    Func<bool>? isOn;
    float reach;
    bool? shown;

    public void Begin(string name, Func<bool> isOn, Action<bool> turn)
    {
        this.isOn = isOn;
        reach = knob.AnchoredPosition.X;
        Owner.Name = name;
        picture.Sprite = Catalogue.LoadNow<Sprite>($"host-{name}");
        label.Value = Languages.Read($"host.{name}.name") ?? name;
        button.Clicked += () => turn(!isOn());
        Follow();
    }

    /// <summary>What it turns may also change elsewhere, as the window does by F11.</summary>
    protected override void OnLateFrame() => Follow();

    void Follow()
    {
        if (isOn?.Invoke() is not { } now || now == shown)
            return;

        track.Color = now ? on : off;
        knob.MoveAnchoredXTo(now ? reach : -reach, shown is null ? 0 : SlideSeconds);
        shown = now;
    }
}
