using PivranBase.Observer;

namespace Pivran.Game.OpenQuestion;

/// <summary>A round button with an icon. It looks pale while it takes no touches.</summary>
[Requires(typeof(Button))]
public abstract class TopicButton : Component
{
    const float PaleAlpha = 0.55f;

    [Scene] Graphic imageBackGround, imageSpeaker;

    public void ActiveRaycastTarget(bool isActive)
    {
        imageBackGround.TakesTouches = imageSpeaker.TakesTouches = isActive;
        imageSpeaker.FadeTo(isActive ? 1 : PaleAlpha, 0.2f);
    }

    protected override void OnStart() => Owner.Require<Button>().Clicked += OnClick;

    protected abstract void OnClick();
}

public sealed class ButtonSpeakerController : TopicButton
{
    /// <summary>True while the topic is being repeated.</summary>
    public bool IsPlayAudio { get; set; }

    public AudioClip? AudioTopic { get; set; }

    protected override void OnClick()
    {
        if (!IsPlayAudio) ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.Click));
    }
}

public sealed class ButtonNextController : TopicButton
{
    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.Next));
}

public sealed class BarTopicController : Component
{
    [Scene] Text textTopic;

    public void SetTextTopic(string text) => textTopic.Value = text;
}
