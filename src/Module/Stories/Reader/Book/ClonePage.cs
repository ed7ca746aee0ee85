namespace Pivran.Manager.Story.Shared;

/// <summary>A copy of a page's background, which slides away while the page is built anew.</summary>
public sealed class ClonePage : Component
{
    [Scene] SceneObject backgroundContainer;
    [Scene] Image backgroundImage;

    /// <param name="position">Of the background, in design units.</param>
    public void Initialize(Vector2 containerSize, Sprite? background, Vector2 position, Vector2 designResolution)
    {
        backgroundContainer.Size = containerSize;
        backgroundImage.Sprite = background;
        backgroundImage.Enabled = !background.IsMissing();
        backgroundImage.KeepAspect = false;
        backgroundImage.SetNativeSize();

        var height = containerSize.Y;
        if (backgroundImage.PreferredHeight == 0) return;
        backgroundImage.Owner.Size *= height / backgroundImage.PreferredHeight;
        backgroundImage.Owner.AnchoredPosition = position * (designResolution.Y == 0 ? 1 : height / designResolution.Y);
    }
}
