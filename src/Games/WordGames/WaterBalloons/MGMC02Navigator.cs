namespace Pivran.XQ5.MGMC02;

public sealed class MGMC02Navigator : RoutedNavigator
{
    public override (string State, object? Data) GetData(Adapter adapter, string eventName, object? eventData) => eventName switch
    {
        GameEvent.StartInit => (eventName, adapter.GetData<MGMC02InitStateData>(turn)),
        GameEvent.FinishInit or GameEvent.ShowAnswers or GameEvent.StartGuiding => (eventName, null),
        GameEvent.FinishIntro => (GameEvent.ShowAnswers, null),
        GameEvent.FinishShowAnswers => (GameEvent.Afk, adapter.GetData<MGMC02AfkStateData>(turn)),
        GameEvent.Click when eventData is MGMC02AnswerButton { IsCorrect: true } => (GameEvent.ChooseCorrect, eventData),
        GameEvent.Click => (GameEvent.ChooseWrong, eventData),
        GameEvent.FinishChooseCorrect or GameEvent.FinishChooseWrong => (GameEvent.HideAnswers, eventData),
        GameEvent.FinishHideAnswers when eventData is MGMC02AnswerButton { IsCorrect: true } button =>
            (GameEvent.EndTurn, new MGMC02EndTurnStateData(button, turn, adapter.GetMaxTurn())),
        GameEvent.FinishHideAnswers => (GameEvent.RezodaMiss, eventData),
        GameEvent.NextTurn when AdvanceTurn(adapter) => (eventName, null),
        GameEvent.NextTurn => FinishGame(),
        _ => Stay,
    };

    static (string State, object? Data) FinishGame()
    {
        DebugPivran.Log(() => "FinishState");
        EndGame(showAnimationEndGame: false);
        return (GameEvent.GameFinish, null);
    }
}
