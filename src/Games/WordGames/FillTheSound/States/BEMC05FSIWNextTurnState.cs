using static Pivran.XQ5.BEMC05FillSoundInWord.BEMC05FSIWHandleData;

namespace Pivran.XQ5.BEMC05FillSoundInWord;

public sealed record BEMC05FSIWNextTurnStateData(int CurrentTurn, int MaxTurn);

public sealed record BEMC05FSIWNextTurnStateObjectDependency(QuestionRow UiQuestion, AnswerRow UiItems);

/// <summary>Wipes the board.</summary>
public sealed class BEMC05FSIWNextTurnState : WordGameState<BEMC05FSIWNextTurnStateObjectDependency>
{
    const int timeDelay = 200;

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        var (next, count) = (BEMC05FSIWNextTurnStateData)data!;
        await Scene.UiQuestion.FadeTo(0).Await(visit);
        await Wait.Milliseconds(timeDelay, visit);
        Scene.UiQuestion.Clear();
        Scene.UiItems.Clear();
        TriggerFinishState(next < count ? BEMC05FSIWState.InitData : BEMC05FSIWState.FinishGame);
    }
}
