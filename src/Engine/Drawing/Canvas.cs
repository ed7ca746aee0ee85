namespace Pivran.Engine;

/// <summary>
/// Draws the graphics below it in sibling order. The outermost canvas covers the screen, at 100 units to a world unit;
/// one inside another keeps its own rectangle, and is as large as the screen if it has none.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>Higher orders lie on top. Inside another canvas it counts only with <see cref="OverrideOrder"/>.</summary>
    [Scene] public int Order { get; set => Scenery.Reorder(ref field, value); }

    /// <summary>Lifts a canvas out of the order, and the masks, of the one around it.</summary>
    [Scene] public bool OverrideOrder { get; set => Scenery.Reorder(ref field, value); }

    /// <summary>The camera to convert points with; none means the full-screen view.</summary>
    [Scene] public Camera? Camera { get; set; }

    /// <summary>On an outermost canvas: what moves on it goes on while game time stands still.</summary>
    [Scene] public bool IgnoresTimeScale { get; set; }

    public bool IsRoot => Owner.Parent?.GetInParents<Canvas>() is null;

    public Canvas Root => Owner.Parent?.GetInParents<Canvas>()?.Root ?? this;

    /// <summary>Screen units for one canvas unit.</summary>
    public float ScaleFactor => Root.Owner.WorldScale.Y * Screen.UnitsPerWorldUnit;

    /// <summary>Has been placed as an outermost canvas, so its scale is not its own choice.</summary>
    [Scene] internal bool FillsScreen { get; set; }

    internal override void OnAttached()
    {
        if (Owner.IsTemplate) return;
        if (IsRoot) CoverScreen();
        else if (FillsScreen)
        {
            Owner.Scale = Vector2.One;
            Owner.AnchoredPosition = Vector2.Zero;
        }
        else if (Owner.Size == Vector2.Zero) Owner.Size = Screen.Size;
    }

    void CoverScreen()
    {
        FillsScreen = true;
        Owner.AnchorMin = Owner.AnchorMax = Owner.Pivot = new Vector2(0.5f);
        Owner.Size = Screen.Size;
        var outer = Owner.Parent?.WorldScale ?? Vector2.One;
        if (outer.X == 0 || outer.Y == 0) outer = Vector2.One;
        Owner.Scale = Vector2.One / Screen.UnitsPerWorldUnit / outer;
        Owner.Position = Vector2.Zero;
    }
}
