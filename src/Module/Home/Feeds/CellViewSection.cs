using Pivran.Localization.SmartString;

namespace Pivran.Manager.Home.Search;

/// <summary>A row of the search's feeds: a title, the tiles, and a see-all button when there are more.</summary>
public abstract class CellViewSection : FeedRow
{
    [Scene] protected LocalizedSmartString? localizedString;
    [Scene] protected Text? titleText;
    [Scene] protected Button? seeAllButton;
    [Scene] protected RecycledList detailScroller;
    [Scene] protected ListCell contentItemCellViewTemplate;

    public override RecycledList Tiles => detailScroller;

    public override void SetData(DataFeedSection section, IContentClickHandler? clicks, IFeedNavigationHandler? navigation)
    {
        base.SetData(section, clicks, navigation);
        if (titleText is not null)
            localizedString?.SetLocalizedKey(section.Title ?? "");
        seeAllButton?.Owner.SetActive(section.SeeAllRequest != default);
        detailScroller.Source = this;
    }

    protected override void OnWake() => localizedString?.AddEventStringChanged();

    protected override void OnDestroy() => localizedString?.RemoveEventStringChanged();
}
