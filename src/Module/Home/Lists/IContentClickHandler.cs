namespace Pivran.Manager.Home;

public interface IContentClickHandler
{
    void OnContentItemClicked(DataContentItem item);
}
