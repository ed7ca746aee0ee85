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

    public string GetTypeAnswer() => typeAnswer;

    public void SetTypeAnswer(string side) => typeAnswer = side;

    public void SetAnswer(string text)
    {
        answer.Value = text;
        IsChosen = false;
        rockets.SetActive(true);
        tick.SetActive(text == "True");
        cross.SetActive(text == "False");
    }

    public void Popup(float scale, float seconds) => ScaleTo(scale, seconds, Ease.OutElastic);

    /// <summary>Its rockets have left for the sky.</summary>
    public void Launch() => rockets.SetActive(false);

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.Answer, this));
}
