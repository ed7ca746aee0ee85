namespace Pivran.Engine;

/// <summary>Draws the graphic of its object once more beneath it, shifted and in one colour.</summary>
public sealed class Shadow : Component
{
    [Scene] public Color Color { get; set; } = Color.FromBytes(0x3B, 0x33, 0x58, 0x50);

    [Scene] public Vector2 Distance { get; set; } = new(0, -4);

    public float Alpha { get => Color.A; set => Color = Color.WithAlpha(value); }
}
