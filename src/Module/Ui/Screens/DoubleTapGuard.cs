namespace Pivran.Support;

/// <summary>
/// Catches the second half of a double tap. For a button that vanishes when it is tapped, so that the next tap would land on
/// whatever lay beneath it.
/// </summary>
public sealed class DoubleTapGuard : Component
{
    public const double Seconds = 0.4;

    /// <summary>Above the screens and their popups.</summary>
    const int Order = 900;

    readonly double endsAt = Clock.UnscaledTime + Seconds;

    /// <summary>Covers the screen, unseen, for a moment.</summary>
    public static void Raise()
    {
        var cover = new SceneObject(nameof(DoubleTapGuard));
        cover.Add<Canvas>().Order = Order;
        cover.Add<TouchArea>();
        cover.Add<DoubleTapGuard>();
    }

    protected override void OnFrame()
    {
        if (Clock.UnscaledTime >= endsAt)
            Owner.Destroy();
    }
}
