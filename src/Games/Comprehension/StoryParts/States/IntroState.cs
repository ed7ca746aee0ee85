using Pivran.Game.Helper;

namespace Pivran.Game.StoryElement;

public sealed record IntroStateDependency(
    SceneObject TransformBook, SceneObject CenterPoint, SceneObject PointBook, IntroConfig IntroConfig, AnimConfig AnimConfig,
    ListTargetAnswerController ListTargetAnswer, ListAnswerController ListAnswer);

/// <summary>The book slides in, its slots pop up, and it makes room for the cards.</summary>
public sealed class IntroState : GameState<IntroStateDependency>
{
    const float DELAY_MOVE = 1, DELAY_SCALE = 0.2f, MakeRoomSeconds = 0.25f;

    protected override async Task Visit(CancellationToken visit)
    {
        var config = Scene.IntroConfig;
        await Wait.Milliseconds(config.Delay500, visit);
        PlayAudioHelper.PlayAudio(config.Sfx_Slide);
        await Scene.TransformBook.MoveTo(Scene.CenterPoint.Position, DELAY_MOVE).Await(visit);
        await Wait.Milliseconds(config.Delay250, visit);
        await Scene.ListTargetAnswer.PlayScaleAnimationEachTarget(DELAY_SCALE, config.Delay200, visit);

        Scene.TransformBook.MoveTo(Scene.PointBook.Position, MakeRoomSeconds).Eased(Ease.Linear);
        Scene.ListAnswer.MoveListAnswer(MakeRoomSeconds);
        await Wait.Milliseconds(config.Delay250, visit);

        Scene.ListTargetAnswer.PlayAnimTitleForAllTargets(Scene.AnimConfig.QuestScale);
        await PlayAudioHelper.PlayAudio(config.Sfx_CTA_MC1, visit);
        Scene.ListTargetAnswer.PlayAnimTitleForAllTargets(Scene.AnimConfig.QuesNormal);
        Scene.ListAnswer.SetOriginPosAndIsEnable();
        Raise(new StateChanel(StateName.Status.IntroFinish));
    }
}
