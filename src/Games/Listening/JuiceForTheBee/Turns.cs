namespace Pivran.Game.RidozAzo;

public sealed record DataConfig(List<Turn> ListTurn);

/// <summary>One word, and one glass of juice.</summary>
public sealed record Turn(List<MiniTurn> ListMiniTurn);

/// <param name="Answers">One for each slot, from left to right.</param>
public sealed record MiniTurn(AudioClip? AudioQuestion, List<Answer> Answers);

/// <param name="Audio">Only the right answer has one.</param>
public sealed record Answer(string? Text, AudioClip? Audio, bool IsCorrect);

public sealed record InitData(List<MiniTurn> ListMiniTurn, Camera? Camera);

public abstract class StaticValue : global::StaticValue
{
    /// <summary>Which fruit of the turn is being chosen, counted from 0.</summary>
    public static int CurrentMiniTurn { get; set; }
}
