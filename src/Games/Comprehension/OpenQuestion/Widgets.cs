using PivranBase.Observer;

namespace Pivran.Game.OpenQuestion;

public sealed class ButtonSpeakerController : GameButton
{
    /// <summary>True while the topic is being repeated.</summary>
    public bool IsPlayAudio { get; set; }

    public AudioClip? AudioTopic { get; set; }

    protected override void OnClick()
    {
        if (!IsPlayAudio) ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.Click));
    }
}

public sealed class ButtonNextController : GameButton
{
    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.Next));
}

public sealed class BarTopicController : Component
{
    [Scene] Text textTopic;

    public void SetTextTopic(string text) => textTopic.Value = text;
}
