using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.DivozUdiVovedi;

public sealed record IntroDependency(
    CTAController CTAController, AnimIntroController AnimIntroController, LetterController LetterController,
    ListPartController ListPartController, AudioClip Slide, AudioClip AudioPop1, AudioClip AudioPop2,
    AudioClip AudioPop3, AudioClip FoodStep01A, AudioClip FoodStep01B);

/// <summary>Zur strolls by, the letter comes, the task is spoken, and the first stroke gets its markers.</summary>
public sealed class DivozUdiVovediIntroState : GameState<IntroDependency>, EventListener<SoundFoodChannel>
{
    protected override string LeftEarlyWarning => "DivozUdiVovediIntroState.OnEnter was canceled.";

    protected override string FailureText => "Unhandled exception in DivozUdiVovediIntroState.OnEnter: ";

    public void OnMMEvent(SoundFoodChannel eventType) =>
        PlayAudioHelper.PlayAudio(eventType.TypeEvent == SoundFoodChannel.Type.Food1 ? Scene.FoodStep01A : Scene.FoodStep01B);

    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "IntroState");
        ListenDuring(visit, this);
        await Task.WhenAll(Scene.AnimIntroController.StartAnim(visit), Wait.Seconds(2.6f, visit));
        SoundCommand.Play(SoundChannel.PLAY_SOUND, Scene.Slide);
        await Scene.LetterController.PopLetter().Await(visit);
        await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, Scene.CTAController.CtaQuestion, visit);
        Scene.ListPartController.NextPart();
        await Scene.ListPartController.PopItemsSequentiallyAsync(
            [Scene.AudioPop1, Scene.AudioPop2, Scene.AudioPop3], visit);
        await Wait.While(() => Tweens.IsTweening(Scene.ListPartController.Markers[^1].Owner), visit);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }
}
