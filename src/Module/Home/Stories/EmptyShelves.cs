namespace Pivran.Manager.Home.Story;

/// <summary>Furnishes the places of the first rows while the list is too short to fill them.</summary>
public sealed class EmptyShelves : Component
{
    [Scene] RecycledList list;
    [Scene] SceneObject[] shelves;

    protected override void OnLateFrame()
    {
        for (var row = 0; row < shelves.Length; row++)
            shelves[row].SetActive(row >= list.Count);
    }
}
