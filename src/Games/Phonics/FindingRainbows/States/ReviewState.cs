/*
 * Plays the reward for a right answer in timed steps: the clouds leave while the correct one takes
 * the stage, its rainbow and the word appear, the word is read out, and everything is cleared
 * away. Most movements are started without being awaited, so the waits between them hold the steps
 * apart. ReviewFinish is raised at the end.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.FindingRainbows;

public sealed record ReviewStateDependency(
    HandleReviewWordController HandleReviewWordController, ListButtonAnswerController ListButtonAnswerController,
    SceneObject PointCorrectCloud, ReviewConfig ReviewConfig, RezodaController RezodaController,
    SceneObject PointMoveOutCorrectCloud);

/// <summary>The right cloud grows its rainbow and shows the word, which is read syllable by syllable.</summary>
public sealed class ReviewState : GameState<ReviewStateDependency>
{
    protected override StepName? LoggedAs => new("ReviewState", "OnEnter");

    ReviewConfig Config => Scene.ReviewConfig;

    protected override async Task Visit(CancellationToken visit)
    {
        var word = Scene.HandleReviewWordController;
        var cloud = Scene.ListButtonAnswerController.GetCorrectButton();
        // This sends the correct cloud home too. The Move after it replaces that flight, so the
        // two calls must stay in this order.
        Scene.ListButtonAnswerController.MoveBackListAnswer(seconds: 1);
        cloud.Move(Scene.PointCorrectCloud.Position, seconds: 1);
        await Wait.Milliseconds(2 * Config.Delay500, visit);

        cloud.SetActiveAnswer(false);
        cloud.PlayAnimationRainbow();
        PlayAudioHelper.PlayAudio(Config.SfxRainbows);
        word.ScaleUp(seconds: 1);
        Scene.RezodaController.PlayAnimationWowStart();
        PlayAudioHelper.PlayAudio(Config.SfxWow);
        await Wait.Milliseconds(4 * Config.Delay500, visit);

        await word.HandleHighLightText(visit);

        Scene.RezodaController.PlayAnimationWowEnd();
        // Once it has arrived, SetOriginPos puts the cloud back at its waiting place, with its
        // idle animation and its number shown again for the next turn.
        cloud.Move(Scene.PointMoveOutCorrectCloud.Position, seconds: 1).OnComplete(cloud.SetOriginPos);
        word.ScaleDown(seconds: 0.5f);
        await Wait.Milliseconds(2 * Config.Delay500, visit);
        Raise(new StateChannel(StateName.Status.ReviewFinish));
    }
}
