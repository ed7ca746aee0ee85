using Pivran.Game.Helper;

namespace Pivran.Game.FruitJumpRope;

public sealed record IntroDependency(
    GroupFruitController GroupFruitController, ListAnswerButtonController ListAnswerButtonController, SoundData Sounds);

/// <summary>The word's fruit drops in, the word is asked for, and its first button comes.</summary>
public sealed class FruitJumpRopeIntroState : GameState<IntroDependency>
{
    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Intro");
        PlayAudioHelper.PlayAudio(Scene.Sounds.Intro);
        Scene.GroupFruitController.AnimFruitCurrent.DropAnim();
        await PlayAudioHelper.PlayAudio(Scene.Sounds.CTA, visit);
        await PlayAudioHelper.PlayAudio(Scene.ListAnswerButtonController.AudioAnswerCurrent, visit);
        PlayAudioHelper.PlayAudio(Scene.Sounds.Pop1);
        await Scene.ListAnswerButtonController.ButtonCurrent.ScaleButton(visit);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }
}
