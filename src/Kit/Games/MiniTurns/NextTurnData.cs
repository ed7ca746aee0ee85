/// <summary>Where a game stands once a mini-turn has been played.</summary>
/// <param name="CurrentMiniturn">The index of the mini-turn to come; after a turn's last one, their number.</param>
public sealed record NextTurnData(int CurrentMiniturn, int MaxCountMiniTurn, int CurrentTurn, int MaxTurn)
{
    public bool IsTurnOver => CurrentMiniturn >= MaxCountMiniTurn;

    public bool IsLastTurn => CurrentTurn + 1 >= MaxTurn;
}
