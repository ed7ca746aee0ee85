/*
 * Chooses the next state from each state's report. Init leads to Intro and then to GamePlay, which
 * alternates with NextTurn, one round for each word, until NextTurn reports FinishStart instead of
 * NextMiniTurnFinish.
 */
namespace Pivran.Game.FoodDelivery;

/// <summary>The game has one turn, with a mini-turn for each word.</summary>
public sealed class FoodDeliveryManager : MiniTurnGameManager<StateChannel>
{
    protected override bool HasTitle => false;

    protected override int MiniTurnCount => TurnData<InitData>().ListAnswer.Count;

    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitFinish: Goto(StateName.Name.Intro); break;
            case StateName.Status.IntroFinish or StateName.Status.NextMiniTurnFinish:
                Goto(StateName.Name.GamePlay, new GameplayData(CurrentMiniTurn));
                break;
            // FinishMiniTurn closes the round and its result goes along, so that the next state
            // can tell whether another word is left.
            case StateName.Status.NexTurnStart: Goto(StateName.Name.NextTurn, FinishMiniTurn()); break;
            case StateName.Status.FinishStart: Goto(StateName.Name.Finish); break;
        }
    }

    protected override void BeginTurn() => Goto(StateName.Name.Init, TurnData<InitData>());
}
