using PivranBase.Observer;

namespace Pivran.Game.LetMakeFirework;

/// <summary>A crate of rockets with an answer on it.</summary>
public sealed class ButtonAnswerController : AnswerButton
{
    /// <summary>Its side: "left" or "right".</summary>
    [Scene] string typeAnswer = "left";

    [Scene] Text answer;
    [Scene] SceneObject rockets;

    /// <summary>Signs for a child who cannot read "True" and "False".</summary>
    [Scene] SceneObject tick, cross;

    public bool IsOnTheRight => typeAnswer == "right";

    public void SetAnswer(Answer shown)
    {
        answer.Value = shown.Text;
        IsCorrect = shown.IsCorrect;
        IsChosen = false;
        rockets.SetActive(true);
        tick.SetActive(shown.Text == "True");
        cross.SetActive(shown.Text == "False");
    }

    public void Popup(float scale, float seconds) => ScaleTo(scale, seconds, Ease.OutElastic);

    /// <summary>Its rockets have left for the sky.</summary>
    public void Launch() => rockets.SetActive(false);

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.Answer, this));
}
