using PivranBase.Observer;

namespace Pivran.Game.ZerizOroRido;

/// <summary>A card that stands up from the book. Its word is shown only once the turn is won.</summary>
public sealed class ElementController : AnswerButton
{
    const float RiseSeconds = 0.35f, FoldSeconds = 0.3f;

    [Scene] Image imageData;

    public static Color RightWordColor { get; } = Color.Parse("#FF0000");

    /// <summary>The word.</summary>
    [Scene] public Text Answer { get; private set; }

    public SceneObject Picture => imageData.Owner;

    public void SetAnswer(string? word) => Answer.Value = word ?? "";

    public void SetImageData(Sprite? picture) => imageData.Sprite = picture;

    public void SetActiveAnswer(bool isActive) => Answer.Owner.SetActive(isActive);

    /// <summary>Lets it rise from the book, or fold back into it.</summary>
    public void SetActive(bool isActive)
    {
        if (isActive) Rise();
        else Fold();
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.Answer, this));

    void Rise()
    {
        Owner.SetActive(true);
        Owner.Scale = new(1, 0);
        ScaleTo(1, RiseSeconds, Ease.OutBack);
    }

    /// <summary>The card is free for the next turn at once; a copy of it folds.</summary>
    void Fold()
    {
        var copy = Ghost.Of(Owner, behind: Owner);
        copy.ScaleYTo(0, FoldSeconds).Eased(Ease.InBack).OnComplete(copy.Destroy);
        ClearVerdict();
        SetActiveAnswer(false);
        Owner.SetActive(false);
    }
}
