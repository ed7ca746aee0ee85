namespace Pivran.Manager.Story.AIStory;

static class Showing
{
    /// <summary>Makes an object seen and touchable, or neither. It stays active, and so do its routines and its layout.</summary>
    public static void SetShown(this SceneObject thing, bool isShown)
    {
        var group = thing.GetOrAdd<CanvasGroup>();
        group.Alpha = isShown ? 1 : 0;
        group.Interactable = group.BlocksTouches = isShown;
    }
}
