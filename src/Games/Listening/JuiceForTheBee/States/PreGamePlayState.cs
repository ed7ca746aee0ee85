using Pivran.Game.Helper;

namespace Pivran.Game.RidozAzo;

public sealed record PreGamePlayStateDependency(
    BarAnswerController BarAnswer, ListAnswerController ListAnswer, PreGamePlayConfig PreGamePlayConfig);

/// <summary>Slides the fruits in. A new word is shown and said before that; a known one is only said, after it.</summary>
public sealed class PreGamePlayState : GameState<PreGamePlayStateDependency>
{
    const int TIME_DELAY = 500;

    protected override string LeftEarlyWarning => new StepName("PreGamePlayState", "OnEnter").Canceled;

    protected override async Task Visit(CancellationToken visit)
    {
        var isNewWord = StaticValue.CurrentMiniTurn == 0;
        if (isNewWord) await ShowWord(Scene.BarAnswer, visit);

        Scene.ListAnswer.MoveInAnswers(seconds: 1);
        PlayAudioHelper.PlayAudio(Scene.PreGamePlayConfig.SfxSlide);
        await Wait.Seconds(1, visit);
        if (!isNewWord)
        {
            await Wait.Milliseconds(250, visit);
            PlayAudioHelper.PlayAudio(Scene.BarAnswer.AudioWord);
        }

        Raise(new StateChannel(StateName.Status.PreGamePlayFinish));
    }

    static async Task ShowWord(BarAnswerController bar, CancellationToken visit)
    {
        bar.SetActiveBackCover(true);
        bar.Fade(1, seconds: 0.5f);
        await Wait.Milliseconds(TIME_DELAY + 250, visit);
        await PlayAudioHelper.PlayAudio(bar.AudioWord, visit);
        await Wait.Seconds(1, visit);

        bar.SetActiveBackCover(false);
        bar.Fade(0, seconds: 0.25f);
        await Wait.Milliseconds(TIME_DELAY, visit);
    }
}
