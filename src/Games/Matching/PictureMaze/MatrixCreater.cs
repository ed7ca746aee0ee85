/*
 * Builds the maze for one turn as a flat list of cells. FindPath searches depth first with
 * shuffled steps, adding and removing cells in the shared path list, then GridMatrix labels the
 * whole board from that list. The caller owns earlierPaths and must pass the same list each turn,
 * or paths would repeat.
 */
using static Pivran.Game.FunMazes.MatrixItem;

namespace Pivran.Game.FunMazes;

/// <summary>Lays a random path of an exact length across a board, and fills the other cells so that it never forks.</summary>
/// <param name="earlierPaths">None of these comes again before all others have been laid. The new path is added.</param>
public sealed class MatrixCreater(int numRows, int numCols, List<MatrixPoint[]> earlierPaths)
{
    static readonly MatrixPoint Right = new(0, 1), Down = new(1, 0), Left = new(0, -1), Up = new(-1, 0);
    static readonly MatrixPoint[] Directions = [Right, Down, Left, Up];
    static readonly MatrixPoint[] Diagonals = [Up + Left, Up + Right, Down + Left, Down + Right];

    static readonly MatrixPoint[] DefaultPath =
    [
        new(0, 0), new(0, 1), new(0, 2), new(0, 3), new(0, 4), new(0, 5), new(1, 5),
        new(1, 4), new(2, 4), new(2, 5), new(3, 5), new(3, 4), new(4, 4), new(4, 5),
    ];

    readonly List<MatrixPoint> path = [];

    /// <summary>The board row by row. Where no such path exists, it gets a fixed one.</summary>
    public List<MatrixItem> FindPath(MatrixPoint start, MatrixPoint end, int targetPathLength)
    {
        DebugPivran.Log(() => $"Đang tìm đường đi ngẫu nhiên với độ dài mục tiêu {targetPathLength}...");
        if (FindNewPath(start, end, targetPathLength))
        {
            // Stored as a copy, because the next search clears path.
            earlierPaths.Add([.. path]);
            DebugPivran.LogWarning(() => $"Tìm thấy đường ngẫu nhiên dài {targetPathLength}.");
            return GridMatrix();
        }

        DebugPivran.LogWarning(() => $"Không tìm thấy đường ngẫu nhiên dài {targetPathLength}. Dùng mặc định.");
        // A failed search has taken back its cells, so path is empty here and holds just the
        // default afterwards.
        path.AddRange(DefaultPath);
        if (path.Count != targetPathLength || path[^1] != end)
            DebugPivran.LogError(() => "Default path không phù hợp với yêu cầu!");
        return GridMatrix();
    }

    /// <summary>
    /// The search tries every route, so a failure with earlier paths on record can mean that all
    /// are used up: the record is emptied and the search runs once more. With an empty record a
    /// second run would fail too.
    /// </summary>
    bool FindNewPath(MatrixPoint start, MatrixPoint end, int length)
    {
        if (FindPathWithLength(start, end, length)) return true;
        if (earlierPaths.Count == 0) return false;
        earlierPaths.Clear();
        return FindPathWithLength(start, end, length);
    }

    /// <summary>
    /// The length counts cells, both ends included. From (0, 0) to (4, 5) the shortest path has 1 +
    /// 4 + 5 = 10 cells and each step back adds two, so 14 can be met but 13 cannot.
    /// </summary>
    bool FindPathWithLength(MatrixPoint start, MatrixPoint end, int length)
    {
        path.Clear();
        return FindPathRecursive(start, end, length, cameBackwards: false);
    }

    /// <summary>Depth first, with never two steps left or up in a row. A failure leaves the path as it was.</summary>
    bool FindPathRecursive(MatrixPoint cell, MatrixPoint target, int length, bool cameBackwards)
    {
        if (!IsOnBoard(cell) || path.Contains(cell) || IsCompletingSquare(cell)) return false;
        path.Add(cell);
        if (cell == target && path.Count == length && !earlierPaths.Exists(path.SequenceEqual)) return true;

        // The target is never walked through: reached too early, or by a known path, it is dropped
        // again like a dead end.
        if (cell != target && path.Count < length)
        {
            foreach (var step in Chance.Shuffled(Directions))
            {
                var goesBackwards = step == Left || step == Up;
                if (goesBackwards && cameBackwards) continue;
                if (FindPathRecursive(cell + step, target, length, goesBackwards)) return true;
            }
        }

        path.RemoveAt(path.Count - 1);
        return false;
    }

    bool IsOnBoard(MatrixPoint cell) => cell.Row >= 0 && cell.Row < numRows && cell.Col >= 0 && cell.Col < numCols;

    /// <summary>
    /// Refuses a cell that would fill a two by two block. With (0, 0), (0, 1) and (1, 1) on the
    /// path, (1, 0) is refused, as its upper right diagonal and the two cells between are taken.
    /// </summary>
    bool IsCompletingSquare(MatrixPoint cell) => Diagonals.Select(step => cell + step).Any(corner =>
        path.Contains(corner) && path.Contains(new(corner.Row, cell.Col)) && path.Contains(new(cell.Row, corner.Col)));

    /// <summary>
    /// Row by row, as BoardGameController.Init matches cells to balls by place. With 6 columns,
    /// place 8 is row 1, column 2.
    /// </summary>
    List<MatrixItem> GridMatrix() =>
        [.. Enumerable.Range(0, numRows * numCols).Select(place => Label(new(place / numCols, place % numCols)))];

    MatrixItem Label(MatrixPoint cell)
    {
        if (path.Contains(cell)) return new(cell.Row, cell.Col, TypeItem.Correct, path.IndexOf(cell));
        var isBesidePath = Directions.Any(step => IsOnBoard(cell + step) && path.Contains(cell + step));
        // Beside the path the right picture is left out, since it would look like another way on.
        // Farther off it may appear as a decoy.
        TypeItem[] types = isBesidePath
            ? [TypeItem.IncorrectOne, TypeItem.IncorrectTwo]
            : [TypeItem.Correct, TypeItem.IncorrectOne, TypeItem.IncorrectTwo];
        return new(cell.Row, cell.Col, Chance.Pick(types), INDEX_NO_IN_PATH);
    }
}
