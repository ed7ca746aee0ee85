namespace Pivran.Game.LeapingFrog;

/// <summary>The sentences of the running game.</summary>
public sealed class InitDataController : Component
{
    public List<LabelQuestion> ListLabelQuestion { get; set; } = [];

    /// <summary>For each pad of the current sentence, the words that are offered for it.</summary>
    public List<List<ButtonAnswer>> ListAnswerAllMiniTurn { get; private set; } = [];

    /// <summary>Makes that sentence the current one.</summary>
    public LabelQuestion SetListAnswerAllTurn(int sentence)
    {
        var question = ListLabelQuestion[sentence];
        ListAnswerAllMiniTurn = question.ListListAnswer;
        return question;
    }
}
