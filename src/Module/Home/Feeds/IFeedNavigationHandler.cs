namespace Pivran.Manager.Home;

public interface IFeedNavigationHandler
{
    void NavigateToContentList(ContentListRequest request);
}
