/// <summary>
/// A backdrop without an end. Its children are panels that lie side by side from its left edge, or one above the other from its
/// bottom edge; one that has left comes round again. All but one of them together must cover it.
/// </summary>
public sealed class EndlessScenery : Component
{
    /// <summary>The panels pass downwards instead of to the left.</summary>
    [Scene] bool vertical;

    /// <summary>By how much each panel reaches under the next, so that no seam shows.</summary>
    [Scene] float overlap = 2;

    /// <summary>An object that the game moves: the scenery moves along with it.</summary>
    [Scene] SceneObject? follows;

    /// <summary>The share of the distance that this layer moves. Far layers have less than 1.</summary>
    [Scene] float pace = 1;

    /// <summary>Moves by whole pixels of the screen: large panels then need no smoothing, and draw much faster.</summary>
    [Scene] bool snapsToPixels;

    /// <summary>Units a second at which it passes by itself.</summary>
    [Scene] public float Speed { get; set; }

    /// <summary>How far it has passed; any number will do.</summary>
    public float Distance { get; set; }

    public Tween ScrollBy(float distance, float seconds) =>
        Tweens.To(Owner, () => Distance, value => Distance = value, Distance + distance, seconds).Eased(Ease.Linear);

    protected override void OnWake() => Arrange();

    protected override void OnLateFrame()
    {
        Distance += Speed * Clock.Delta;
        Arrange();
    }

    void Arrange()
    {
        var round = Owner.Children.Sum(Pitch);
        var start = -pace * (Distance - Along(follows?.AnchoredPosition ?? Vector2.Zero));
        if (snapsToPixels) start = MathF.Round(start * Screen.PixelsPerUnit) / Screen.PixelsPerUnit;
        foreach (var panel in Owner.Children)
        {
            var end = start + Pitch(panel);
            var wrappedStart = end - round * MathF.Floor(end / round) - Pitch(panel);
            var place = Along(Owner.Rect.Min) + wrappedStart + Along(panel.Size * panel.Pivot);
            panel.LocalPosition = vertical ? panel.LocalPosition with { Y = place } : panel.LocalPosition with { X = place };
            start = end;
        }
    }

    float Pitch(SceneObject panel) => Along(panel.Size) - overlap;

    float Along(Vector2 vector) => vertical ? vector.Y : vector.X;
}
