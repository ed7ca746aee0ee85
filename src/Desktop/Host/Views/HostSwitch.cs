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

    public void Begin(string name, Func<bool> isOn, Action<bool> turn)
    {
        var reach = knob.AnchoredPosition.X;
        Owner.Name = name;
        picture.Sprite = Catalogue.LoadNow<Sprite>($"host-{name}");
        label.Value = Languages.Read($"host.{name}.name") ?? name;
        Show(0);
        button.Clicked += () =>
        {
            turn(!isOn());
            Show(SlideSeconds);
        };

        void Show(float seconds)
        {
            track.Color = isOn() ? on : off;
            knob.MoveAnchoredXTo(isOn() ? reach : -reach, seconds);
        }
    }
}
