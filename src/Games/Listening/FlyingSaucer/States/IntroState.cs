using Pivran.Game.Helper;

namespace Pivran.Game.DAVIdovizev;

public sealed record IntroStateDependency(
    UFOController UFOController, IntroConfig IntroConfig, ListButtonAnswerController ListButtonAnswerController,
    SceneObject PointReviewWord);

/// <summary>The saucer arrives and presents every word: beamed down, said, and described.</summary>
public sealed class IntroState : GameState<IntroStateDependency, DataGame>
{
    const float MoveSeconds = 0.5f, ReviewScale = 0.7f, PlayScale = 0.85f;

    protected override string LeftEarlyWarning => new StepName("IntroState", "OnEnter").Canceled;

    IntroConfig Config => Scene.IntroConfig;

    UFOController Saucer => Scene.UFOController;

    ButtonAnswerController Review => Scene.ListButtonAnswerController.ButtonReviewWord;

    protected override async Task Visit(DataGame data, CancellationToken visit)
    {
        Saucer.MoveCenter(seconds: 1);
        PlayAudioHelper.PlayAudio(Config.SfxAppear);
        await Wait.Milliseconds(Config.Delay500, visit);
        await PlayAudioHelper.PlayAudio(Config.AudioIntro, visit);
        await HandleReviewWord(data.ListWordQuestion, visit);
        Saucer.SetPositionLeft(PlayScale);
        Saucer.MovePointGamePlay(seconds: 1);
        PlayAudioHelper.PlayAudio(Config.SfxAppear);
        await Wait.Milliseconds(2 * Config.Delay500, visit);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }

    async Task HandleReviewWord(List<WordQuestion> words, CancellationToken visit)
    {
        foreach (var word in words)
        {
            await Present(word, visit);
            await PutAway(visit);
        }
    }

    async Task Present(WordQuestion word, CancellationToken visit)
    {
        Review.InitDataAnswer(word);
        Saucer.MoveAndScaleToReview(ReviewScale, MoveSeconds);
        await Wait.Milliseconds(Config.Delay500, visit);
        PlayAudioHelper.PlayAudio(Config.SfxLight);
        Saucer.PlayAnimLight();
        Review.MovePointAppearAndScale(ReviewScale, MoveSeconds);
        await Wait.Milliseconds(Config.Delay500 / 2, visit);
        await Review.PlayAudioWord(visit);

        Saucer.MoveTop(MoveSeconds);
        await Wait.Milliseconds(Config.Delay500, visit);
        Review.MoveCenterAndScale(1, MoveSeconds);
        await Wait.Milliseconds(Config.Delay500, visit);
        await Review.PlayAudioWordDescribe(visit);
        await Wait.Milliseconds(Config.Delay500, visit);
    }

    async Task PutAway(CancellationToken visit)
    {
        Review.Fade(0, seconds: 0.25f);
        await Wait.Milliseconds(Config.Delay500 / 2, visit);
        Review.ScaleTo(0, seconds: 0.05f);
        Review.Owner.Position = Scene.PointReviewWord.Position;
        await Wait.Milliseconds(Config.Delay500 / 10, visit);
        Review.Fade(1, seconds: 0.05f);
        await Wait.Milliseconds(Config.Delay500 / 10, visit);
    }
}
