using PivranBase.Observer;

namespace Pivran.Game.ZerizOroRido;

/// <summary>A card that stands up from the book. Its word is shown only once the turn is won.</summary>
public sealed class ElementController : AnswerButton
{
    const float RiseSeconds = 0.35f, FoldSeconds = 0.3f;

    [Scene] Image imageData;
    [Scene] Text answer;

    public static Color RightWordColor { get; } = Color.Parse("#FF0000");

    public SceneObject Picture => imageData.Owner;

    public void SetActiveAnswer(bool isActive) => answer.Owner.SetActive(isActive);

    public void Show(Element element)
    {
        answer.Value = element.Word ?? "";
        imageData.Sprite = element.Image;
        IsCorrect = element.IsCorrect;
        Owner.SetActive(true);
        Owner.Scale = new(1, 0);
        ScaleTo(1, RiseSeconds, Ease.OutBack);
    }

    /// <summary>The card is free for the next turn at once; a copy of it folds back into the book.</summary>
    public void Hide()
    {
        var copy = Ghost.Of(Owner, behind: Owner);
        copy.ScaleYTo(0, FoldSeconds).Eased(Ease.InBack).OnComplete(copy.Destroy);
        ClearVerdict();
        SetActiveAnswer(false);
        Owner.SetActive(false);
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.Answer, this));
}
