using Pivran.Game.Helper;

namespace Pivran.Game.FunQuizzesSortingTwo;

/// <summary>The pictures on the shelves, in an order that is shuffled again and again.</summary>
public sealed class ListItemController : Component
{
    [Scene] List<ItemController> listItem;

    /// <summary>Six items show two answers thrice or three twice. Otherwise each shows once, and the last fills up.</summary>
    public void SetDataListItem(List<Answer> answers)
    {
        listItem.Shuffle();
        var repeat = listItem.Count == 6 && answers.Count is 2 or 3 ? 6 / answers.Count : 1;
        foreach (var (place, item) in listItem.Index())
        {
            var answer = answers[Math.Min(place / repeat, answers.Count - 1)];
            item.SetmageItem(answer.ImageAnswer);
            item.IsCorrect = answer.IsCorrect;
        }
    }

    public void SetOriginPosListItem() => listItem.ForEach(item => item.SettleHere());

    /// <summary>Puts every item back on its shelf.</summary>
    public void SetPositionListItem()
    {
        foreach (var item in listItem)
        {
            item.JumpHome();
            item.IsDraged = false;
        }
    }

    public void SetActiveListITem(bool isActive) => listItem.ForEach(item => item.Owner.SetActive(isActive));

    public void SetRaycastListItem(bool isOpen, ItemController? except = null) =>
        listItem.Where(item => item != except).SetOpen(isOpen);

    /// <summary>Scales one picture after another, in a new order.</summary>
    public async Task PopupAnswers(float scale, float seconds, List<AudioClip> pops, CancellationToken cancel)
    {
        listItem.Shuffle();
        foreach (var (place, item) in listItem.Index())
        {
            if (place < pops.Count) PlayAudioHelper.PlayAudio(pops[place]);
            await item.Popup(scale, seconds, cancel);
        }
    }

    public ItemController? GetCorrectItem() => listItem.Find(item => item.IsCorrect && !item.IsDraged);

    public int CountAnswerCorrect() => listItem.Count(item => item.IsCorrect);
}
