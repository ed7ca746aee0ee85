namespace Pivran.Game.BuildingDemolition;

/// <param name="ListAnswer">The words in the order of the windows.</param>
public sealed record DataConfig(List<Answer> ListAnswer, List<Turn> ListTurn);

public sealed record Answer(AudioClip? AudioWord, string? Word, int WordID);

/// <param name="ListCorrectAnswer">The asked word and those that are paired with it.</param>
public sealed record Turn(AudioClip? AudioQuestion, int WordID, List<Answer> ListCorrectAnswer);

public sealed record InitData(List<Answer> ListAnswer);

public sealed record PreGamePlayData(Turn Turn);
