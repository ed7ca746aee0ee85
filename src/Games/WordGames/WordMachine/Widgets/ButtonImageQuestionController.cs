using PivranBase.Observer;

namespace Pivran.PivranGo.BERS02WordMachine;

/// <summary>The screen with the sentence's picture.</summary>
public sealed class ButtonImageQuestionController : GameButton
{
    [Scene] Image imageQuestion;

    /// <summary>Shown for a sentence without a picture: a tap reads it aloud.</summary>
    [Scene] SceneObject speaker;

    public void InitImageQuestion(Sprite? picture)
    {
        imageQuestion.Sprite = picture;
        imageQuestion.Owner.SetActive(picture is not null);
        speaker.SetActive(picture is null);
    }

    protected override void OnClick()
    {
        ObserverManager.TriggerEvent(new ButtonImageChannel(this));
        DebugPivran.Log(() => "OnClickImage");
    }
}
