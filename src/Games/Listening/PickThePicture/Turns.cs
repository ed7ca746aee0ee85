namespace Pivran.Game.ChooseAnOption;

public sealed record DataConfig(List<Turn> ListTurn);

/// <param name="ListAnswer">The right answer comes first.</param>
public sealed record Turn(string? Question, AudioClip? AudioQuestion, List<Answer> ListAnswer);

public sealed record Answer(Sprite? ImageAnswer, bool IsCorrect);

public sealed record InitData(Turn Turn);
