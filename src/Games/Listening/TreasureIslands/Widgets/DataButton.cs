namespace Pivran.Game.ZodaroviRizu;

/// <summary>The stones of the turn, and how far the game has come.</summary>
public sealed class DataButton : Component
{
    InitData turn;

    /// <summary>The round within the turn: 0, 1 or 2.</summary>
    public int CurrentMiniRound { get; set; }

    /// <summary>How many turns have been finished.</summary>
    public int CurrentRound { get; set; }

    public AudioClip? AudioAnswerRight => turn.AnswerRightRound.AudioAnswer;

    /// <summary>
    /// What each of the three stones shows in this round, if it takes part. The first round has only the middle one.
    /// </summary>
    public IReadOnlyList<ButtonAnswer?> Stones => CurrentMiniRound switch
    {
        0 => (ButtonAnswer?[])[null, turn.AnswerRightRound],
        1 => turn.ListRound2,
        _ => turn.ListRound3,
    };

    public void SetDataTurn(InitData data)
    {
        turn = data;
        CurrentMiniRound = 0;
    }
}
