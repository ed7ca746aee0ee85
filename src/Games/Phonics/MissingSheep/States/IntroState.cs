using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.RadoriruZeder;

public sealed record IntroStateDependency(
    BarQuestionController BarQuestion, IntroConfig IntroConfig, GroundController GroundController,
    ListSheepAnswerController ListSheepAnswerController, ListTransformController ListTransformController,
    ListSheepQuestionController ListSheepQuestionController, ButtonSpeakerController ButtonSpeakerController,
    DoorController Door);

/// <summary>The sheep leave the barn, the picture comes down, and the answers run in while the question is asked.</summary>
public sealed class IntroState : GameState<IntroStateDependency>
{
    const float RunSeconds = 1.5f;

    protected override async Task Visit(CancellationToken visit)
    {
        var config = Scene.IntroConfig;
        var row = Scene.ListSheepQuestionController;
        PlayAudioHelper.PlayAudio(config.SfxBoardIn);
        Scene.Door.PlayAnimationOpenDoor();
        row.Owner.MoveToFront();
        await row.MoveSheeps(Scene.ListTransformController.Places, config.SfxSheepWalk, config.SfxSheepBleat, visit);

        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));
        PlayAudioHelper.PlayAudio(config.SfxBoardIn);
        Scene.Door.PlayAnimationCloseDoor();
        row.PlayAnimationIdleForListSheep();
        PlayAudioHelper.PlayAudio(config.SfxSlide);
        await Scene.BarQuestion.MoveDown(visit);

        var arrival = BringAnswers(visit);
        await Task.WhenAll(arrival, Ask(visit));
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }

    async Task BringAnswers(CancellationToken visit)
    {
        await Scene.GroundController.MoveLeft(RunSeconds).Await(visit);
        Scene.GroundController.MoveRight(RunSeconds);
        await Scene.ListSheepAnswerController.MoveListAnswer(RunSeconds).Await(visit);
        Scene.ListSheepAnswerController.PlayAnimationIdle();
    }

    async Task Ask(CancellationToken visit)
    {
        await Scene.ButtonSpeakerController.PlayAudioCTA(visit);
        await Wait.Milliseconds(4 * Scene.IntroConfig.Delay500, visit);
    }
}
