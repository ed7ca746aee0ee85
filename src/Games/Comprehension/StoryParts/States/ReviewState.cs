using Pivran.Game.Helper;

namespace Pivran.Game.StoryElement;

public sealed record ReviewStateDependency(
    SceneObject TransformBook, SceneObject CenterPoint, ReviewConfig ReviewConfig, ListTargetAnswerController ListTargetAnswer,
    SceneObject BackgroundShadow, SceneObject TopParent);

/// <summary>Shows each picture enlarged, with its question and its answer.</summary>
public sealed class ReviewState : GameState<ReviewStateDependency>
{
    const float DELAY_MOVE = 0.5f;
    const int BetweenSlotsMilliseconds = 500;

    ReviewConfig Config => Scene.ReviewConfig;

    protected override async Task Visit(CancellationToken visit)
    {
        await Scene.TransformBook.MoveTo(Scene.CenterPoint.Position, DELAY_MOVE).Await(visit);
        await PlayAudioHelper.PlayAudio(Config.Sfx_CTA_MC3, visit);
        await Wait.Milliseconds(Config.Delay200, visit);
        Scene.BackgroundShadow.SetActive(true);
        await HandelReviewAnswer(visit);
        await Wait.Milliseconds(Config.Delay200, visit);
        Raise(new StateChanel(StateName.Status.ReviewEnd));
    }

    async Task HandelReviewAnswer(CancellationToken visit)
    {
        foreach (var slot in Scene.ListTargetAnswer.CurrentTargetAnswers)
        {
            slot.Enlarge(Scene.TopParent, Scene.CenterPoint);
            PlayAudioHelper.PlayAudio(Config.Sfx_papper1);
            await PlayAudioHelper.PlayAudio(Config.Sfx_papper2, visit);
            await PlayAudioHelper.PlayAudio(slot.AudioQuestion, visit);
            await PlayAudioHelper.PlayAudio(slot.AudioData, visit);
            await Wait.Milliseconds(Config.Delay200, visit);
            slot.Shrink();
            await Wait.Milliseconds(BetweenSlotsMilliseconds, visit);
        }
    }
}
