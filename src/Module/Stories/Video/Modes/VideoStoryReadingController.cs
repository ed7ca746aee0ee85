using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.VideoStory;

/// <summary>The child watches: each page plays once, and then repeats its ending until it is turned.</summary>
public sealed class VideoStoryReadingController(VideoStoryBookController bookController) : VideoModeController(bookController)
{
    /// <summary>With the index of the page whose slice has ended.</summary>
    public event Action<int>? OnPageNarrationCompleteRequested;

    public void SetAutoFlip(bool isEnabled) => controlHelper.SetAutoFlip(isEnabled);

    public override void OnPageNarrationComplete() => OnPageNarrationCompleteRequested?.Invoke(currentPageIndex);
}
