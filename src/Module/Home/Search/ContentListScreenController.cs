using Pivran.Course;
using Pivran.Data;
using Pivran.Event;
using Pivran.Manager.Home.Search;
using Pivran.Model.EventTracking;

namespace Pivran.Manager.Home;

/// <summary>All that a row of the search had no room for. Unlike the homes' see-all lists, it is handed its list whole.</summary>
public sealed class ContentListScreenController : SearchBarScreen
{
    [Scene] ScrollToTopButton scrollToTopButton;
    [Scene] TopicHeader titleArea;
    [Scene] ContentGrids grids;

    ContentListRequest currentRequest;

    public override string ScreenKey => "tarnel_screen_content_list";

    public void InitializeUI(ContentListRequest request)
    {
        currentRequest = request;
        titleArea.Show(request.TopicTitle, request.TopicSprite);
        searchBar.Owner.SetActive(request.ShowSearchBar);
        EventValue.Source = request.FilterType switch
        {
            ContentListType.Favorite => LearnSource.FavoriteFromSearch,
            ContentListType.Recent => LearnSource.RecentFromSearch,
            _ => EventValue.Source,
        };
    }

    public void SetData(List<DataContentItem> items)
    {
        if (items is [])
            grids.Hide();
        else
            scrollToTopButton.SetScroller(grids.Show(currentRequest.ContentType, items, currentRequest.HeaderSectionTitle));
    }

    public override void RefreshDisplayedContent(CourseDataManager content) => grids.Refresh(content);

    protected override void SetupControllerHandlers() => grids.SetClickHandler(this);

    /// <summary>The term is only filled in. The tap took the focus, which the field needs back for its Enter key.</summary>
    protected override void OnHistoryItemSelected(string term)
    {
        base.OnHistoryItemSelected(term);
        searchBar.ActivateInputField();
    }

    protected override void OnBackButtonPressed() => Raise(TypeActionInSearch.ExitContentList);
}
