using SkiaSharp;

namespace Pivran.Engine;

/// <summary>Cuts a page of a <see cref="CurlBook"/> to what shows of it, so that a turn draws few pixels twice.</summary>
sealed class PaperClip : Clip
{
    Kept<(PaperFold, Matrix3x2), SKPath> frontPart;

    public CurlBook? Book { get; set; }

    internal override void Begin(Painter painter)
    {
        base.Begin(painter);
        if (Book?.Fold is not { } fold || !Matrix3x2.Invert(Owner.LocalToWorld, out var fromWorld)) return;

        var fromBook = Book.Owner.LocalToWorld * fromWorld;
        if (Owner == Book.TurningPage) painter.Canvas.ClipPath(frontPart.For((fold, fromBook), FrontPart));
        else painter.Canvas.ClipRect(Uncovered(fold).Transformed(fromBook).ToSkia());
    }

    /// <summary>What lies flat, and what rises into the roll until the back hides it.</summary>
    static SKPath FrontPart((PaperFold Fold, Matrix3x2 FromBook) of)
    {
        List<Vector2> outline = [];
        of.Fold.Trace(float.MinValue, of.Fold.RollLength / 2, outline);
        using var path = new SKPathBuilder();
        path.AddPoly([.. outline.Select(point => Vector2.Transform(point, of.FromBook).ToSkia())], close: true);
        return path.Detach();
    }

    static Rect Uncovered(PaperFold fold)
    {
        var left = fold.Page.Right;
        foreach (var corner in fold.Strip(0, float.MaxValue, stackalloc Vector2[6])) left = MathF.Min(left, corner.X);
        return Rect.Between(new Vector2(left - 1, fold.Page.Bottom), fold.Page.Max);
    }
}
