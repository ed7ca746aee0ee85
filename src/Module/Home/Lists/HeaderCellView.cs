using Pivran.Localization.SmartString;

namespace Pivran.Manager.Home;

/// <summary>The first row of a grid. One whose look is all in its template has no title to set.</summary>
public abstract class HeaderCellView<T> : ListCell
{
    [Scene] protected LocalizedSmartString? localizedSmartString;

    public virtual void SetData(DataContentHeader<T> header) => localizedSmartString?.SetLocalizedKey(header.Title);

    protected override void OnStart() => localizedSmartString?.AddEventStringChanged();

    protected override void OnDestroy() => localizedSmartString?.RemoveEventStringChanged();
}
