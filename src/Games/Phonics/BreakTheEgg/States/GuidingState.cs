/*
 * Plays the hint clip over and over until the visit is cancelled, which is the loop's one way out.
 * The 11 seconds run from the start of the clip, since playing it is not awaited. Finish stops the
 * sound and passes the tapped egg back to GameplayState.
 */
using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.BreakTheEgg;

public sealed record GuidingStateDependency(GuidingConfig GuidingConfig);

/// <summary>Repeats the spoken hint until an egg is tapped.</summary>
public sealed class GuidingState : HintState<GuidingStateDependency, AnswerChanel>
{
    const int TIME_DELAY_START = 11000;

    protected override async Task ShowHint(CancellationToken visit)
    {
        while (true)
        {
            PlayAudioHelper.PlayAudio(Scene.GuidingConfig.SfxGuiding, isShareAudioSource: true);
            await Wait.Milliseconds(TIME_DELAY_START, visit);
        }
    }

    protected override void Finish(AnswerChanel? touch)
    {
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));
        Raise(new StateChanel(StateName.Status.GuidingFinish, touch?.Data));
    }
}
