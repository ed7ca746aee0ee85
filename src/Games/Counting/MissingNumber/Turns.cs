namespace Pivran.Game.NumberChallenge;

public sealed record DataConfig(Turn Turn);

/// <summary>The row of all turns: its first number, and the difference between neighbours.</summary>
public sealed record Turn(int Min, int Step);

public sealed record InitStateData(Turn Turn);

/// <param name="TargetValue">The overlap of the dropped block and the gap, in percent.</param>
public sealed record DataTransform(ButtonAnswerController ButtonAnswer, float TargetValue);
