namespace Pivran.Game.RadoriruZeder;

/// <summary>The places of the word's sheep.</summary>
public sealed class ListTransformController : Component
{
    [Scene] List<SceneObject> listTransform;
    [Scene] RowLayout horizontal;

    public IReadOnlyList<SceneObject> Places => listTransform;

    /// <summary>While it is off, the places stay where they are.</summary>
    public void SetEnableLayoutComponent(bool isEnabled) => horizontal.Enabled = isEnabled;

    /// <summary>Keeps the first ones, as many as the word needs.</summary>
    public void SetActiveListTransform(int count)
    {
        foreach (var (index, place) in listTransform.Index()) place.SetActive(index < count);
    }
}
