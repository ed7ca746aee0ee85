/// <summary>The see-through copy of a piece that a hint carries.</summary>
public static class Ghost
{
    const float Alpha = 0.8f;

    /// <summary>It lies on the piece, just under <paramref name="behind"/>, and takes no touches. Destroy it after use.</summary>
    public static SceneObject Of(SceneObject piece, SceneObject behind)
    {
        var ghost = piece.Copy(piece.Parent);
        ghost.Name = "Ghost";
        ghost.SetParent(behind.Parent);
        ghost.SiblingIndex = behind.SiblingIndex;
        ghost.Get<Touchable>()?.RemoveNow();

        var group = ghost.GetOrAdd<CanvasGroup>();
        group.Alpha = Alpha;
        group.Paleness = 0;
        group.BlocksTouches = false;
        return ghost;
    }
}
