using Pivran.Game.Helper;

namespace Pivran.Game.RadoriruZeder;

public sealed record ReviewStateDependency(
    HandleTextReviewController HandleTextReviewController, BarQuestionController BarQuestionController,
    ListSheepQuestionController ListSheepQuestionController, ReviewConfig ReviewConfig);

/// <summary>The letters leave their sheep and join under the picture; then the word is read sound by sound.</summary>
public sealed class ReviewState : GameState<ReviewStateDependency, ReviewData>
{
    const float MergeSeconds = 1;

    protected override async Task Visit(ReviewData word, CancellationToken visit)
    {
        var review = Scene.HandleTextReviewController;
        var row = Scene.ListSheepQuestionController;
        var bar = Scene.BarQuestionController;
        row.SetParentForListQuestion(review.Owner);
        bar.SetParentForForeground(review.Owner);
        review.SetActiveBackgroundCover(true);
        PlayAudioHelper.PlayAudio(Scene.ReviewConfig.AudioMergeText);
        row.AnimateLettersToWord(review.Word, MergeSeconds);
        row.ScaleListTextQuestion(MergeSeconds);
        bar.MoveAndScaleForeground(MergeSeconds);
        await Wait.Seconds(MergeSeconds, visit);

        row.ResetParentListTextQuestion();
        await review.HandleHighLightText(word, visit);
        Raise(new StateChannel(StateName.Status.ReviewFinish));
    }
}
