using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BEMC05FillSoundInWord;

public sealed record BEMC05FSIWIntroStateData(AudioClip? AudioWord, int CurrentTurn = 0);

public sealed record BEMC05FSIWIntroStateObjectDependency(
    BEMC05FSIWGuidingConfig GuidingConfig, BEMC05FSIWIntroConfig IntroConfig, List<BEMC05FSIWAnswerButton> AnswersList,
    BEMC05FSIWButtonImage ImageQuestion, CanvasGroup UiQuestion, BEMC05FSIWGuiding Guiding);

/// <summary>Picture and word appear, the buttons pop up, and the task is spoken.</summary>
public sealed class BEMC05FSIWIntroState : WordGameState<BEMC05FSIWIntroStateObjectDependency, BEMC05FSIWIntroStateData>
{
    const float timePopup = 0.5f, FadeSeconds = 0.3f;

    protected override async Task Visit(BEMC05FSIWIntroStateData turn, CancellationToken visit)
    {
        var config = Scene.IntroConfig;
        var answers = Scene.AnswersList;
        Scene.Guiding.InitData(answers.Last(answer => answer.DataAnswer.isCorrect).Owner.Position, Scene.GuidingConfig);
        Scene.UiQuestion.FadeTo(1, FadeSeconds).Eased(Ease.Linear);
        await Wait.Milliseconds(config.timeDelay, visit);
        foreach (var (index, answer) in answers.Index())
        {
            answer.Owner.ScaleTo(1, timePopup).Eased(Ease.OutBack);
            PlayOver(config.sfxPopups[index % config.sfxPopups.Length]);
            await Wait.Milliseconds(config.timeDelay / 2, visit);
        }

        await Wait.Seconds(timePopup, visit);
        answers.SetOpen(true);
        Scene.ImageQuestion.Enable(true);
        await PlayOver(config.audioCTAs[turn.CurrentTurn % 2], visit);
        PlayOver(turn.AudioWord);
        BEMC05FSIWHandleData.TriggerFinishState(BEMC05FSIWState.PlayGame);
    }
}
