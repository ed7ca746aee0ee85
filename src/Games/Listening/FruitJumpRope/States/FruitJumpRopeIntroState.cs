using Pivran.Game.Helper;

namespace Pivran.Game.FruitJumpRope;

public sealed record IntroDependency(
    GroupFruitController GroupFruitController, ListAnswerButtonController ListAnswerButtonController, AudioClip AudioCTA,
    AudioClip AudioIntro, AudioClip AudioPop1);

/// <summary>The word's fruit drops in, the word is asked for, and its first button comes.</summary>
public sealed class FruitJumpRopeIntroState : GameState<IntroDependency>
{
    protected override string LeftEarlyWarning => "FruitJumpRopeIntroState canceled.";

    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Intro");
        PlayAudioHelper.PlayAudio(Scene.AudioIntro);
        Scene.GroupFruitController.AnimFruitCurrent.DropAnim();
        await PlayAudioHelper.PlayAudio(Scene.AudioCTA, visit);
        await PlayAudioHelper.PlayAudio(Scene.ListAnswerButtonController.AudioAnswerCurrent, visit);
        PlayAudioHelper.PlayAudio(Scene.AudioPop1);
        await Scene.ListAnswerButtonController.ButtonCurrent.ScaleButton(visit);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }
}
