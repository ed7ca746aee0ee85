namespace Pivran.Manager.Home;

/// <summary>Furnishes the places of the first rows while the list is too short to fill them.</summary>
public sealed class EmptyShelves : Component
{
    [Scene] RecycledList list;
    [Scene] SceneObject[] shelves;

    /// <summary>The row whose place the first shelf takes: 1 below a header.</summary>
    [Scene] int firstRow;

    protected override void OnLateFrame()
    {
        for (var row = 0; row < shelves.Length; row++)
            shelves[row].SetActive(firstRow + row >= list.Count);
    }
}
