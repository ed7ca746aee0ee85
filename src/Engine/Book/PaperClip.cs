using SkiaSharp;

namespace Pivran.Engine;

/// <summary>
/// Cuts a page of a <see cref="CurlBook"/> to what shows of it, so that during a turn no pixel is drawn for both pages.
/// </summary>
sealed class PaperClip : Clip
{
    Kept<(PaperFold, Matrix3x2), SKPath> flatPart;

    public CurlBook? Book { get; set; }

    internal override void Begin(Painter painter)
    {
        base.Begin(painter);
        if (Book?.Fold is not { } fold || !Matrix3x2.Invert(Owner.LocalToWorld, out var fromWorld)) return;

        var fromBook = Book.Owner.LocalToWorld * fromWorld;
        if (Owner == Book.TurningPage) painter.Canvas.ClipPath(flatPart.For((fold, fromBook), FlatPart));
        else painter.Canvas.ClipRect(Uncovered(fold).Transformed(fromBook).ToSkia());
    }

    /// <summary>Reaches a little under the roll, so that no seam shows between the two.</summary>
    static SKPath FlatPart((PaperFold Fold, Matrix3x2 FromBook) of)
    {
        using var path = new SKPathBuilder();
        var corners = of.Fold.Strip(float.MinValue, 1, stackalloc Vector2[6]);
        for (var i = 0; i < corners.Length; i++)
        {
            var point = Vector2.Transform(corners[i], of.FromBook).ToSkia();
            if (i == 0) path.MoveTo(point);
            else path.LineTo(point);
        }

        path.Close();
        return path.Detach();
    }

    static Rect Uncovered(PaperFold fold)
    {
        var left = fold.Page.Right;
        foreach (var corner in fold.Strip(0, float.MaxValue, stackalloc Vector2[6])) left = MathF.Min(left, corner.X);
        return Rect.Between(new Vector2(left - 1, fold.Page.Bottom), fold.Page.Max);
    }
}
