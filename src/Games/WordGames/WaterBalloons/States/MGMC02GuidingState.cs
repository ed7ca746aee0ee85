using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.XQ5.MGMC02;

public sealed record MGMC02GuidingStateObjectDependency(
    List<MGMC02AnswerButton> AnswerButtons, LoudSpeakerController LoudSpeaker, MGMC02GuidingHand GuidingHand,
    MGMC02TimingConfig TimingConfig, AudioClip AppearSfx);

/// <summary>The hand presses the right answer again and again, until the child taps. The loudspeaker goes on repeating the word.</summary>
public sealed class MGMC02GuidingState : GameState<MGMC02GuidingStateObjectDependency>, EventListener<ButtonLoudChannel>
{
    MGMC02AnswerButton right;

    public void OnMMEvent(ButtonLoudChannel eventType) =>
        PlayAudioHelper.PlayAudio(right.ButtonAudio, isShareAudioSource: true);

    public override void OnExit()
    {
        Scene.AnswerButtons.SetOpen(false);
        Scene.LoudSpeaker.IsOpen = false;
        Scene.GuidingHand.Leave(Scene.TimingConfig);
        base.OnExit();
    }

    protected override async Task Visit(CancellationToken visit)
    {
        right = Scene.AnswerButtons.First(button => button.IsCorrect);
        ListenDuring(visit, this);
        Scene.AnswerButtons.SetOpen(true);
        Scene.LoudSpeaker.IsOpen = true;
        await Wait.Seconds(Scene.TimingConfig.delayForGuidingHandAppear, visit);
        while (true)
        {
            PlayAudioHelper.PlayAudio(right.ButtonAudio);
            PlayAudioHelper.PlayAudio(Scene.AppearSfx);
            await Scene.GuidingHand.Tap(right.Owner, Scene.TimingConfig, visit);
            await Wait.Seconds(Scene.TimingConfig.delayForStartGuiding, visit);
        }
    }
}
