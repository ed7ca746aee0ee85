using Pivran.Tracking;

namespace Pivran.Manager.Home;

/// <summary>One slot of a row: it shows an item and reports taps on it.</summary>
[Requires(typeof(TrackableButton))]
public abstract class RowCellView<T> : ListCell where T : DataContentItem
{
    protected T? currentData;
    protected IContentClickHandler? clickHandler;

    public T? Data => currentData;

    protected TrackableButton button => field ??= Owner.Require<TrackableButton>();

    public override void RefreshCellView()
    {
        if (currentData is not null)
            UpdateUI(currentData);
    }

    public virtual void SetData(T item, IContentClickHandler? handler)
    {
        currentData = item;
        clickHandler = handler;
        UpdateUI(item);
    }

    protected override void OnWake() => button.OnClick += OnButtonClicked;

    protected override void OnDestroy() => button.OnClick -= OnButtonClicked;

    protected abstract void UpdateUI(T item);

    protected virtual void OnButtonClicked()
    {
        if (currentData is not null)
            clickHandler?.OnContentItemClicked(currentData);
    }
}
