/*
 * Puts a mixed list of content into the grid that fits its kind. Show hides all three grids, then
 * activates and fills one and returns its scroller, so that a caller can attach other controls to
 * it. Refresh later updates what is on screen from the repositories. The click handler is set on
 * all three at once, whichever is shown.
 */
using Pivran.Data;
using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Home.Video;

namespace Pivran.Manager.Home.Search;

/// <summary>A grid for each kind of content, of which at most one is shown.</summary>
public sealed class ContentGrids : Component
{
    [Scene] ControllerStory storyController;
    [Scene] ControllerVideo videoController;
    [Scene] ControllerAudioBook audioBookController;

    public void SetClickHandler(IContentClickHandler handler)
    {
        storyController.SetClickHandler(handler);
        videoController.SetClickHandler(handler);
        audioBookController.SetClickHandler(handler);
    }

    public void Hide()
    {
        storyController.Owner.SetActive(false);
        videoController.Owner.SetActive(false);
        audioBookController.Owner.SetActive(false);
    }

    /// <returns>The list that is shown; none for a kind that has no grid.</returns>
    public RecycledList? Show(ContentType kind, List<DataContentItem> items, string? headerTitle)
    {
        // Hiding first removes the grid of the previous kind, and leaves nothing on screen for a
        // kind without one.
        Hide();
        return kind switch
        {
            ContentType.Story => Fill(storyController),
            ContentType.Video => Fill(videoController),
            ContentType.AudioBook => Fill(audioBookController),
            _ => null,
        };

        // T follows from the controller passed in. OfType silently drops items of another type:
        // two stories and a video, shown as Story, give a grid of two.
        RecycledList Fill<T>(ContentGrid<T> grid) where T : DataContentItem
        {
            grid.Owner.SetActive(true);
            grid.LoadData(items.OfType<T>(), headerTitle);
            return grid.GetScroller();
        }
    }

    /// <summary>
    /// Each grid gets a lookup by id to renew its items with. Hidden grids are skipped, as Show
    /// loads them anew before they are seen again.
    /// </summary>
    public void Refresh(CourseDataManager content)
    {
        if (storyController.Owner.ActiveInHierarchy)
            storyController.RefreshStories(content.StoryRepository.GetById);
        if (videoController.Owner.ActiveInHierarchy)
            videoController.RefreshVideos(content.VideoRepository.GetById);
        if (audioBookController.Owner.ActiveInHierarchy)
            audioBookController.RefreshAudioBooks(content.AudioBookRepository.GetById);
    }
}
