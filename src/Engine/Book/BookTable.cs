namespace Pivran.Engine;

/// <summary>The picture on which a <see cref="CurlBook"/> lies. What the pages hide of it, which is most, is not drawn.</summary>
public sealed class BookTable : Image
{
    /// <summary>How far the picture reaches under the pages, so that rounding leaves no gap.</summary>
    const float Overlap = 4;

    [Scene] CurlBook book;

    internal override bool IsSolid => Shown is { IsOpaque: true };

    protected override void Draw(Painter painter)
    {
        if (book.TotalPageCount == 0 || painter.Tint.A < 1 || !Matrix3x2.Invert(Owner.LocalToWorld, out var fromWorld))
        {
            base.Draw(painter);
            return;
        }

        var all = Owner.Rect;
        var pages = book.Owner.WorldBounds.Transformed(fromWorld).Grown(-Overlap);
        DrawPart(painter, all.Min, new(all.Right, pages.Bottom));
        DrawPart(painter, new(all.Left, pages.Top), all.Max);
        DrawPart(painter, new(all.Left, pages.Bottom), new(pages.Left, pages.Top));
        DrawPart(painter, new(pages.Right, pages.Bottom), new(all.Right, pages.Top));
    }

    void DrawPart(Painter painter, Vector2 from, Vector2 to)
    {
        painter.Canvas.Save();
        painter.Canvas.ClipRect(Rect.Between(from, to).ToSkia());
        base.Draw(painter);
        painter.Canvas.Restore();
    }
}
