using static Pivran.XQ5.BEMC05FillSoundInWord.BEMC05FSIWHandleData;
using static Pivran.XQ5.GameSounds;

namespace Pivran.XQ5.BEMC05FillSoundInWord;

public sealed record BEMC05FSIWClickStateDataEvent(SceneObject ObjectEvent, BEMC05FSIWUserInput UserInput);

public sealed record BEMC05FSIWClickStateObjectDependency(
    BEMC05FSIWClickConfig ClickConfig, string[] AnimsName, BEMC05FSIWItemConfig ItemConfig,
    List<BEMC05FSIWAnswerButton> AnswersList, BEMC05FSIWButtonImage ImageQuestion, BEMC05FSIWGuiding Guiding);

/// <summary>Judges a tap on an answer, or says the word for a tap on its picture. A new tap cuts the speech.</summary>
public sealed class BEMC05FSIWClickState : WordGameState<BEMC05FSIWClickStateObjectDependency, BEMC05FSIWClickStateDataEvent>
{
    protected override async Task Visit(BEMC05FSIWClickStateDataEvent data, CancellationToken visit)
    {
        var (touched, input) = data;
        SoundManager.Instance.StopFxOneShot();
        Scene.Guiding.ResetGuiding();
        Scene.ImageQuestion.Enable(false);
        if (input == BEMC05FSIWUserInput.ClickQuestion)
        {
            await PlayOver(Scene.ImageQuestion.GetAudioWord(), visit);
            TriggerFinishState(BEMC05FSIWState.PlayGame, input);
            return;
        }

        var button = touched.Require<BEMC05FSIWAnswerButton>();
        Scene.AnswersList.SetOpen(false);
        button.IsChosen = true;
        PlayOver(Scene.ClickConfig.sfxClick);
        await Wait.Milliseconds(Scene.ClickConfig.timeDelay / 2, visit);
        await (button.DataAnswer.isCorrect ? OnCorrect(button, visit) : OnWrong(button, visit));
    }

    async Task OnCorrect(BEMC05FSIWAnswerButton button, CancellationToken visit)
    {
        TriggerFinishState(BEMC05FSIWState.SendEventCorrect, button.DataAnswer);
        button.SetColor(Scene.ItemConfig.colorCorrect);
        var firework = button.PlayFirework(Chance.Pick(Scene.AnimsName), visit);
        await PlayOver(Scene.ClickConfig.sfxCorrect, visit);
        await PlayOver(button.DataAnswer.audio, visit);
        await firework;
        await Wait.Milliseconds(Scene.ClickConfig.timeDelay, visit);

        button.SetColor(Scene.ItemConfig.colorNormal);
        TriggerFinishState(BEMC05FSIWState.ClickCorrect, new BEMC05FSIWEndTurnStateDataEvent(button));
    }

    async Task OnWrong(BEMC05FSIWAnswerButton button, CancellationToken visit)
    {
        TriggerFinishState(BEMC05FSIWState.ClickWrong, button.DataAnswer);
        button.SetColor(Scene.ItemConfig.colorWrong);
        await Task.WhenAll(PlayOver(Scene.ClickConfig.sfxWrong, visit), button.PlayEffectWrong().Await(visit));

        button.SetColor(Scene.ItemConfig.colorNormal);
        Scene.AnswersList.SetOpen(true);
        await PlayOver(button.DataAnswer.audio, visit);
        TriggerFinishState(BEMC05FSIWState.PlayGame);
    }
}
