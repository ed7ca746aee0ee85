using Pivran.Localization.SmartString;

namespace Pivran.Manager.Home;

public abstract class HeaderCellView<T> : ListCell
{
    [Scene] protected LocalizedSmartString localizedSmartString;

    public abstract void SetData(DataContentHeader<T> header);
}
