using Pivran.Game.Helper;

namespace Pivran.Game.CatPuzzle;

/// <summary>The cards, pinned up in two or three slots.</summary>
public sealed class ListButton : Component
{
    [Scene] List<ButtonAnswerController> listButton;
    [Scene] List<Sprite> listSpriteTag;
    [Scene] List<SceneObject> listtsButton2, listtsButton3;

    /// <summary>The turn's pictures, in the order of play.</summary>
    public List<Question> ListQuestionTurn { get; private set; } = [];

    /// <summary>Those that are shown: a card is gone once it is on its picture.</summary>
    public List<ButtonAnswerController> ListBtn => listButton.FindAll(card => card.Owner.ActiveSelf);

    /// <summary>Lays the cards out, still without size, each in a look of its own.</summary>
    public void SetListAnswer(List<Answer> answers)
    {
        var slots = answers.Count == listtsButton3.Count ? listtsButton3 : listtsButton2;
        var typetag = Chance.Shuffled(Enumerable.Range(0, listSpriteTag.Count));
        listButton.ForEach(card => card.Owner.SetActive(false));
        foreach (var (index, answer) in answers.Index())
        {
            var card = listButton[index];
            card.SetScaleOriginal(slots[index]);
            card.TypeTag = typetag[index];
            card.ImageItem.Sprite = listSpriteTag[card.TypeTag];
            card.InitButton(answer.TextAnswer, answer.AudioAnswer, answer.IdAnswer);
        }
    }

    public void SetListQuestion(List<Question> questions) => ListQuestionTurn = questions;

    public void ScaleBtn() => ListBtn.ForEach(card => card.ScaleTarget(0.2f));

    public Task ScaleBtnNextTurn(AudioClip sfx, CancellationToken cancel) => Task.WhenAll(ListBtn.Select(async (card, index) =>
    {
        await Wait.UnscaledSeconds(index * 0.1f, cancel);
        await card.ScaleTarget(0.5f).Await(cancel);
        PlayAudioHelper.PlayAudio(sfx);
    }));

    public void SetInteractiveAllButton(bool isInteractive) => ListBtn.SetOpen(isInteractive);

    public void OutButton() => ListBtn.ForEach(card => card.ScaleOrg(0.5f));
}
