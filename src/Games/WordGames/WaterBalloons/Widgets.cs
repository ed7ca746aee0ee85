using PivranBase.Observer;

namespace Pivran.XQ5.MGMC02;

/// <summary>The side to which a button's balloon is thrown.</summary>
public enum Position { Left, Middle, Right }

public sealed class MGMC02AnswerButton : AnswerButton
{
    [Scene] public Text TextAnswer { get; set; }

    public Position Position { get; set; }

    public AudioClip? ButtonAudio { get; private set; }

    public void SetContent(MGMC02Word word)
    {
        TextAnswer.Value = word.text;
        ButtonAudio = word.audio;
    }

    protected override void OnClick() =>
        ObserverManager.TriggerEvent(new MGMC02UserInputChannel(MGMC02UserInputChannel.ButtonClick, this));
}

public readonly record struct ButtonLoudChannel(object Data);

public sealed class LoudSpeakerController : GameButton
{
    protected override void OnClick() => ObserverManager.TriggerEvent(new ButtonLoudChannel(this));
}

public sealed class MGMC02GuidingHand : Component
{
    [Scene] PictureHand hand;

    public async Task Tap(SceneObject button, MGMC02TimingConfig timing, CancellationToken cancel)
    {
        hand.PointAt(button.Position);
        hand.FadeTo(1, timing.delayForActionsAmongPlaying);
        await Wait.Seconds(2 * timing.delayForGuidingHandAction, cancel);
        hand.Press(true);
        await Wait.Seconds(timing.delayForGuidingHandAction, cancel);
        hand.FadeTo(0, timing.delayForActionsAmongPlaying);
    }

    public void Leave(MGMC02TimingConfig timing)
    {
        hand.FadeTo(0, timing.delayForActionsAmongPlaying);
        hand.Press(false);
    }
}

public sealed class IntroNameGame : TitlePanel;
