namespace Pivran.Desktop;

/// <summary>Shows and changes the consent that its row is named after. The whole row is its button.</summary>
public sealed class HostSwitch : Component
{
    const float SlideSeconds = 0.12f;

    [Scene] Panel track;
    [Scene] SceneObject knob;
    [Scene] Color on, off;

    float reach;

    string Topic => Owner.Parent!.Name;

    protected override void OnWake()
    {
        reach = knob.AnchoredPosition.X;
        Owner.Parent!.Require<Button>().Clicked += () =>
        {
            Consents.Set(Topic, !Consents.Allows(Topic));
            Show(SlideSeconds);
        };
        Show(0);
    }

    void Show(float seconds)
    {
        var allowed = Consents.Allows(Topic);
        track.Color = allowed ? on : off;
        knob.MoveAnchoredXTo(allowed ? reach : -reach, seconds);
    }
}
