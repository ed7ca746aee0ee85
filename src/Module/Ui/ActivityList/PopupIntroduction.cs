using Pivran.Event;
using Pivran.Localization.SmartString;
using Pivran.Support;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.UI.Lesson;

/// <summary>
/// The activities of a lesson or a story as a row of cards. The state that opened it hears of the choice, and closes it.
/// </summary>
public sealed class PopupIntroduction : PopupBase, IListSource
{
    /// <summary>The lesson number that stands for a story.</summary>
    public const int StoryNumber = -1;

    [Scene] LocalizedSmartString localizedLessonTitle;
    [Scene] Text txtTitle;
    [Scene] TrackableButton closeButton;
    [Scene] RecycledList scroller;
    [Scene] ItemGame cellViewTemplate;

    DataPopupIntroduction dataPopup;

    public int GetNumberOfCells(RecycledList list) => dataPopup.DataGames.Count;

    public float GetCellViewSize(RecycledList list, int index) => dataPopup.DataGames[index].SizeItem;

    public ListCell GetCellView(RecycledList list, int index)
    {
        var card = list.GetCellView(cellViewTemplate);
        card.SetData(index, index == dataPopup.CurrentIndexGame, dataPopup.DataGames[index]);
        return card;
    }

    protected override void OnStart()
    {
        closeButton.OnClick += OnClickBtnClose;
        ShowTitle(GetData<int>("lessonNumber"));

        dataPopup = GetData<DataPopupIntroduction>("dataPopupIntroduction") ?? new(0, []);
        foreach (var (index, item) in dataPopup.DataGames.Index())
            item.SizeItem = ItemGame.SizeOf(item, index == dataPopup.CurrentIndexGame).X;
        scroller.Source = this;
        scroller.Reload();
        scroller.JumpTo(dataPopup.CurrentIndexGame, viewportOffset: scroller.Spacing / scroller.ViewportSize);
    }

    protected override void OnDisable() => localizedLessonTitle.RemoveEventStringChanged();

    void ShowTitle(int lessonNumber)
    {
        if (lessonNumber == StoryNumber)
        {
            localizedLessonTitle.RemoveLocalizedKey();
            txtTitle.Value = GetData<string>("titleLesson") ?? "";
            return;
        }

        localizedLessonTitle.SetArguments(new() { ["number"] = lessonNumber });
        localizedLessonTitle.AddEventStringChanged();
    }

    void OnClickBtnClose()
    {
        ObserverManager.TriggerEvent(new EventChannel(TypeEvent.CloseListActivity));
        Close();
    }
}
