namespace Pivran.Game.ZezaDeVovo;

/// <summary>Every bough is a mini-turn, and every word has three boughs.</summary>
public sealed class ZezaDeVovoManager : MiniTurnGameManager<StateChannel>
{
    const int Plays = TransformController.COUNT_TURN_WORD;

    protected override object TitleData => TurnData<NameGameData>();

    protected override int MiniTurnCount => Plays * TurnData<InitData>().ListButtonAnswer.Count;

    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitStart: BeginTurn(); break;
            case StateName.Status.InitFinish: Goto(StateName.Name.Intro); break;
            case StateName.Status.IntroFinish or StateName.Status.NextMiniTurnFinish:
                Goto(StateName.Name.GamePlay, new GamePlayData(CurrentMiniTurn / Plays, CurrentMiniTurn % Plays));
                break;
            case StateName.Status.NextMiniTurnStart: Goto(StateName.Name.NextMiniTurn, FinishMiniTurn()); break;
            case StateName.Status.FinishStart: Goto(StateName.Name.Finish); break;
        }
    }

    protected override void BeginTurn() => Goto(StateName.Name.Init, TurnData<InitData>());
}
