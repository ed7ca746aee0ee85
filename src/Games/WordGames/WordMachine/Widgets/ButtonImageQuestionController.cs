using PivranBase.Observer;

namespace Pivran.PivranGo.BERS02WordMachine;

/// <summary>The screen with the sentence's picture.</summary>
public sealed class ButtonImageQuestionController : GameButton
{
    [Scene] Image imageQuestion;

    public void InitImageQuestion(Sprite? picture)
    {
        imageQuestion.Sprite = picture;
        imageQuestion.Owner.SetActive(picture is not null);
    }

    protected override void OnClick()
    {
        ObserverManager.TriggerEvent(new ButtonImageChannel(this));
        DebugPivran.Log(() => "OnClickImage");
    }
}
