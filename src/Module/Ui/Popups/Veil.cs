namespace Pivran.Support;

/// <summary>
/// Dims all that lies beneath a popup or a question of the host, and keeps touches from it. Several are drawn as one: the topmost, as
/// dark as the darkest. When its popup closes, a veil leaves slowly, so that nothing flashes up before the next popup.
/// </summary>
public sealed class Veil : Image
{
    const float SecondsToLeave = 0.4f;

    static readonly List<Veil> veils = [];

    /// <summary>Its popup has closed. It lies below all others.</summary>
    bool isLeaving;

    long firstFrame;

    static Veil() => Runtime.OnReset(veils.Clear);

    public Veil()
    {
        Color = Color.FromBytes(59, 51, 88, 187);
        TakesTouches = true;
    }

    int Order => isLeaving ? int.MinValue : Canvas!.Root.Order;

    protected override void OnEnable()
    {
        veils.Add(this);
        firstFrame = Clock.Frame;
    }

    protected override void OnDisable()
    {
        veils.Remove(this);

        // What is hidden as soon as it is made, as a bubble is that waits for its button, has dimmed nothing yet.
        if (!isLeaving && Clock.Frame > firstFrame)
            Leave(Order, Color);
    }

    protected override void Draw(Painter painter)
    {
        var topmost = this;
        var alpha = 0f;
        foreach (var veil in veils)
        {
            alpha = MathF.Max(alpha, veil.Alpha);
            if (veil.Alpha > 0 && veil.Order >= topmost.Order)
                topmost = veil;
        }

        if (topmost == this)
            painter.DrawRect(Owner.Rect, Color.WithAlpha(alpha));
    }

    /// <summary>Hardly anything is seen of it in the first half of that time.</summary>
    static void Leave(int order, Color color)
    {
        var rest = new SceneObject("LeavingVeil");
        rest.Add<Canvas>().Order = order;
        var veil = rest.Add(new Veil { isLeaving = true, Color = color, TakesTouches = false });
        veil.FadeTo(0, SecondsToLeave).Eased(Ease.InCubic).Unscaled().OnEnd(rest.Destroy);
    }
}
