/*
 * Fades in the words of the round that the init state prepared, with a sound at the start, and
 * raises IntroFinish only when the fade is over.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.FoodDelivery;

public sealed record IntroDependency(AudioClip Pop, InitDataController InitDataContoller);

public sealed class FoodDeliveryIntroState : GameState<IntroDependency>
{
    protected override string LeftEarlyWarning => new StepName("IntroState", "OnEnter").Canceled;

    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "GO TO INTRO STATE");
        PlayAudioHelper.PlayAudio(Scene.Pop);
        await Scene.InitDataContoller.FadeInWords(visit);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }
}
