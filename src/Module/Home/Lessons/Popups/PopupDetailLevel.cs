namespace Pivran.UI.Lesson;

/// <summary>Tells the grown-ups what each lesson level teaches.</summary>
public sealed class PopupDetailLevel : LevelTabsPopup
{
    public const string TabKey = "CurrentTab";

    protected override void OnStart() => ShowTab(GetData<eTabPopupLevel>(TabKey));

    protected override void ShowTab(eTabPopupLevel tab)
    {
        contentTabLearnToRead.Content!.AnchoredPosition = contentTabEarlyReader.Content!.AnchoredPosition = Vector2.Zero;
        base.ShowTab(tab);
    }
}
