namespace Pivran.Game.FruitJumpRope;

public sealed record Turn(List<Answer> ListWord);

/// <summary>A word to play, with the texts of its wrong choices; or one of its three choices.</summary>
public sealed record Answer(string TextAnswer, AudioClip? AudioAnswer, List<string> ListAnswerWrong, bool IsCorrect = false);

public sealed record InitData(List<Answer> ListAnswer);
