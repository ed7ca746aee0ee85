namespace Pivran.Game.RadoriruZeder;

/// <summary>The places of the word's sheep.</summary>
public sealed class ListTransformController : Component
{
    [Scene] List<SceneObject> listTransform;
    [Scene] RowLayout horizontal;

    public IReadOnlyList<SceneObject> Places => listTransform;

    /// <summary>Centres a row of the first so many places.</summary>
    public async Task LayOut(int count, CancellationToken cancel)
    {
        horizontal.Enabled = true;
        foreach (var (index, place) in listTransform.Index()) place.SetActive(index < count);
        await Wait.Milliseconds(10, cancel);
        horizontal.Enabled = false;
    }
}
