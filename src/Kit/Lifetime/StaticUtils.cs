public static class StaticUtils
{
    /// <summary>The children go at the end of the frame; the object stays.</summary>
    public static void DestroyAllChildren(this SceneObject go)
    {
        foreach (var child in go.Children) child.Destroy();
    }
}
