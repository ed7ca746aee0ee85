namespace Pivran.Game.DizeduvOzaruvazUvur;

public sealed record DataConfig(List<Turn> ListTurn);

public sealed record Turn(AudioClip? AudioWord, List<Answer> ListAnswer);

public sealed record Answer(string? TextAnswer, bool IsCorrect);

public sealed record PreGamePlayData(Turn TurnData, int MaxTurn, Camera? Camera);

public abstract class StaticValue : global::StaticValue
{
    /// <summary>How far a runner gets ahead in one stage, in world units.</summary>
    public static float TravelDistance { get; set; }
}
