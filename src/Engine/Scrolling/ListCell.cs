namespace Pivran.Engine;

/// <summary>
/// A view of a <see cref="RecycledList"/>. It shows many cells in its life, so its source fills it whole each time.
/// </summary>
public class ListCell : Component
{
    /// <summary>The cell that it shows, or last showed.</summary>
    public int Index { get; internal set; } = -1;

    /// <summary>False while it waits in the pool.</summary>
    public bool IsShown { get; internal set; }

    internal ListCell? Template { get; set; }

    /// <summary>Draws the same cell again.</summary>
    public virtual void RefreshCellView() { }
}
