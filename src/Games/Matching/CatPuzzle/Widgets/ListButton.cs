using Pivran.Game.Helper;

namespace Pivran.Game.CatPuzzle;

/// <summary>The cards, pinned up in two or three slots.</summary>
public sealed class ListButton : Component
{
    [Scene] List<ButtonAnswerController> listButton;
    [Scene] List<Sprite> listSpriteTag;
    [Scene] List<SceneObject> listtsButton2, listtsButton3;

    /// <summary>The turn's pictures, in the order of play.</summary>
    public List<Word> ListQuestionTurn { get; set; } = [];

    public List<ButtonAnswerController> Shown => listButton.FindAll(card => card.Owner.ActiveSelf);

    /// <summary>Lays the cards out, still without size, each in a look of its own.</summary>
    public void SetListAnswer(List<Word> answers)
    {
        var slots = answers.Count == listtsButton3.Count ? listtsButton3 : listtsButton2;
        var typetag = Chance.Shuffled(Enumerable.Range(0, listSpriteTag.Count));
        listButton.ForEach(card => card.Owner.SetActive(false));
        foreach (var (index, word) in answers.Index())
            listButton[index].InitButton(word, slots[index], typetag[index], listSpriteTag[typetag[index]]);
    }

    public void ScaleBtn() => Shown.ForEach(card => card.ScaleTarget(1, 0.2f));

    public Task ScaleBtnNextTurn(AudioClip sfx, CancellationToken cancel) => Task.WhenAll(Shown.Select(async (card, index) =>
    {
        await Wait.UnscaledSeconds(index * 0.1f, cancel);
        await card.ScaleTarget(1, 0.5f).Await(cancel);
        PlayAudioHelper.PlayAudio(sfx);
    }));

    public void OutButton() => Shown.ForEach(card => card.ScaleTarget(0, 0.5f));
}
