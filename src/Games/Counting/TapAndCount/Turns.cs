namespace Pivran.Game.LetCount;

/// <summary>First the pictures are counted (mini-turn one), then their number is picked (mini-turn two).</summary>
/// <param name="Min">The lowest wrong number.</param>
/// <param name="Zur">The highest wrong number.</param>
public sealed record Turn(
    MiniTurn MiniTurnOne, MiniTurn MiniTurnTwo, Sprite? ImageQuestion, int NumberImageAnswer, int Min, int Zur);

/// <param name="DataQuestion">The pieces of its question, in reading order.</param>
public sealed record MiniTurn(List<DataQuestion> DataQuestion)
{
    public List<string> GetDataTextQuestion() => DataQuestion.ConvertAll(piece => piece.TextQuestion);

    public List<AudioClip?> GetDataAudioQuestion() => DataQuestion.ConvertAll(piece => piece.AudioQuestion);
}

public sealed record DataQuestion(string TextQuestion, AudioClip? AudioQuestion);

public sealed record InitStateData(MiniTurn MiniTurnOne, int NumberImageQuestion, Sprite? ImageQuestion);

public sealed record MiniTurnTwoStateData(MiniTurn MiniTurnTwo, int Min, int Zur, int NumberImageAnswer);
