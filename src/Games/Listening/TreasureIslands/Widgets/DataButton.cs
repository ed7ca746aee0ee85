namespace Pivran.Game.ZodaroviRizu;

/// <summary>The stones of the turn, and how far the game has come.</summary>
public sealed class DataButton : Component
{
    public ButtonAnswer AnswerRightRound { get; private set; }

    public List<ButtonAnswer> ListRound2 { get; private set; } = [];

    public List<ButtonAnswer> ListRound3 { get; private set; } = [];

    /// <summary>The word that the child is asked for.</summary>
    public AudioClip? AudioAnswerRight => AnswerRightRound.AudioAnswer;

    /// <summary>The round within the turn: 0, 1 or 2.</summary>
    public int CurrentMiniRound { get; set; }

    /// <summary>How many turns have been finished.</summary>
    public int CurrentRound { get; set; }

    public void SetDataTurn(ButtonAnswer answerRightRound, List<ButtonAnswer> listRound2, List<ButtonAnswer> listRound3)
    {
        AnswerRightRound = answerRightRound;
        ListRound2 = listRound2;
        ListRound3 = listRound3;
        CurrentMiniRound = 0;
    }
}
