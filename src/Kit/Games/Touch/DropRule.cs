/// <summary>Whose area the overlap of a piece and a target is a share of.</summary>
public enum ShareOf
{
    Piece,
    Target,

    /// <summary>The smaller of the two shares counts.</summary>
    Both,

    /// <summary>The larger of the two shares counts.</summary>
    Either,
}

/// <summary>When a piece counts as dropped on a target: <c>DropRule.AtLeast(40, ShareOf.Piece)</c>.</summary>
public sealed class DropRule(Func<DragPiece, DropTarget, bool> accepts, ShareOf share = ShareOf.Piece)
{
    /// <summary>By which share one of several is chosen. Asking for both shares only leaves out what is too small or too large.</summary>
    readonly ShareOf ranking = share == ShareOf.Both ? ShareOf.Piece : share;

    /// <summary>The finger is let go inside the target, wherever the piece is.</summary>
    public static DropRule UnderFinger { get; } = new((piece, target) => target.DropBounds.Contains(piece.Finger));

    /// <summary>The piece's pivot lies inside the target, and not just on its edge.</summary>
    public static DropRule UnderPivot { get; } =
        new((piece, target) => target.DropBounds.Grown(-0.0001f).Contains(piece.Owner.Position));

    public static DropRule AtLeast(float percent, ShareOf share) =>
        new((piece, target) => Percent(piece, target, share) >= percent, share);

    public static DropRule MoreThan(float percent, ShareOf share) =>
        new((piece, target) => Percent(piece, target, share) > percent, share);

    /// <summary>The overlap from 0 to 100, rounded so that exactly 40 is not taken for a little less.</summary>
    public static float Percent(DragPiece piece, DropTarget target, ShareOf share)
    {
        var common = Area(piece.DropBounds.Intersection(target.DropBounds));
        var (ofPiece, ofTarget) = (Area(piece.DropBounds), Area(target.DropBounds));
        var whole = share switch
        {
            ShareOf.Piece => ofPiece,
            ShareOf.Target => ofTarget,
            ShareOf.Both => Math.Max(ofPiece, ofTarget),
            _ => Math.Min(ofPiece, ofTarget),
        };
        return common > 0 ? MathF.Round(100 * common / whole, 2) : 0;
    }

    /// <summary>A hidden target takes nothing, and nothing takes a piece that the child did not let go.</summary>
    public bool Accepts(DragPiece piece, DropTarget target) =>
        target.Owner.ActiveInHierarchy && !piece.WasCancelled && accepts(piece, target);

    /// <summary>Of the targets that take the piece, the one that it covers most; null after a miss.</summary>
    public T? Best<T>(DragPiece piece, IEnumerable<T> targets) where T : DropTarget =>
        targets.Where(target => Accepts(piece, target)).MaxBy(target => Percent(piece, target, ranking));

    static float Area(Rect box) => box.Width * box.Height;
}
