namespace Pivran.Manager.Home.Story;

public sealed class HeaderCellViewStory : HeaderCellView<DataStory>
{
    public override void SetData(DataContentHeader<DataStory> header) => localizedSmartString.SetLocalizedKey(header.Title);

    protected override void OnStart() => localizedSmartString.AddEventStringChanged();

    protected override void OnDestroy() => localizedSmartString.RemoveEventStringChanged();
}
