namespace Pivran.Game.LeapingFrog;

public sealed record ButtonAnswer(int IdAnswer, bool IsCorrect, AudioClip? AudioAnswer, string TextAnswer);

/// <summary>One sentence.</summary>
/// <param name="ListListAnswer">For each lily pad, the words that are offered for it.</param>
public sealed record LabelQuestion(TimedSentence Sentence, Sprite? ImageQuestion, List<List<ButtonAnswer>> ListListAnswer)
{
    /// <summary>The right word of each pad.</summary>
    public List<ButtonAnswer> ListAnswer => ListListAnswer.ConvertAll(offered => offered.First(answer => answer.IsCorrect));
}

public sealed record NameGameData(Camera? SceneCamera);

/// <summary>The game is one turn, and each sentence is one of its mini-turns.</summary>
public sealed record InitData(List<LabelQuestion> ListQuestion);
