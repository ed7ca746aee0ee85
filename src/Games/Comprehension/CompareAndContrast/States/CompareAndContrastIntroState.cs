using Pivran.Game.Helper;

namespace Pivran.Game.CompareAndContrast;

public sealed record IntroDependency(
    List<AnswerController> ListAnswerController, ItemController ItemController, BarStarController BarStarController,
    AudioClip Slide, AudioClip Pop);

/// <summary>The stars come, each picture comes and says its word, and the first feature pops up.</summary>
public sealed class CompareAndContrastIntroState : GameState<IntroDependency>
{
    protected override string LeftEarlyWarning => "Intro OnEnter was cancelled.";

    protected override string FailureText => "Exception in CompareAndContrastIntroState.OnEnter: ";

    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Intro");
        await Scene.BarStarController.MoveBarStarTarget(0.5f).Await(visit);
        foreach (var board in Scene.ListAnswerController)
        {
            PlayAudioHelper.PlayAudio(Scene.Slide);
            await board.MoveAnswerToTarget(0.5f).Await(visit);
            await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND, board.AudioAnswer, visit);
        }

        PlayAudioHelper.PlayAudio(Scene.Pop);
        await Scene.ItemController.ScaleOutItem(0.5f).Await(visit);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }
}
