namespace Pivran.Manager.Home;

/// <summary>A bar that is uncovered: <c>fill</c> lies over the part that has not been reached yet.</summary>
public sealed class Progressbar : Component
{
    [Scene] SceneObject? fill;

    [Scene] public float progress { get; private set; }

    public void SetProgress(float newProgress)
    {
        progress = Math.Clamp(newProgress, 0, 1);
        if (fill.OrNull()?.Parent is { } track)
            fill!.Width = track.Width * (1 - progress);
    }

    protected override void OnWake() => SetProgress(progress);
}
