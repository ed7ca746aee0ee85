namespace Pivran.Engine;

/// <summary>Shows the present picture of a player, as large as fits into the rectangle. Several may show one player.</summary>
public sealed class VideoDisplay : Graphic
{
    [Scene] public VideoPlayer? Player { get; set; }

    protected internal override Rect? Bounds => Owner.Rect;

    internal override bool IsSolid => Picture is { } picture && Vector2.Distance(Fitted(picture), Owner.Rect.Size) < 0.5f;

    Texture? Picture => Player.OrNull()?.Texture;

    protected override void Draw(Painter painter)
    {
        if (Picture is not { } picture) return;
        var size = Fitted(picture);
        painter.DrawTexture(picture, new Rect(Owner.Rect.Center - size / 2, size), painter.Tint);
    }

    Vector2 Fitted(Texture picture) => picture.Size * MathF.Min(Owner.Width / picture.Width, Owner.Height / picture.Height);
}
