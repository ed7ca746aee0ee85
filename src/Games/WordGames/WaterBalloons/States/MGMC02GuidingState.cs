using Pivran.Game.Helper;

namespace Pivran.XQ5.MGMC02;

public sealed record MGMC02GuidingStateObjectDependency(
    List<MGMC02AnswerButton> AnswerButtons, MGMC02GuidingHand GuidingHand, MGMC02TimingConfig TimingConfig, AudioClip AppearSfx);

/// <summary>The hand presses the right answer again and again, until the child taps.</summary>
public sealed class MGMC02GuidingState : GameState<MGMC02GuidingStateObjectDependency>
{
    public override void OnExit()
    {
        Scene.AnswerButtons.SetOpen(false);
        Scene.GuidingHand.Leave(Scene.TimingConfig);
        base.OnExit();
    }

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        var right = Scene.AnswerButtons.First(button => button.IsCorrect);
        Scene.AnswerButtons.SetOpen(true);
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
