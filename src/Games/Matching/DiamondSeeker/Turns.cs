namespace Pivran.Game.DiamondSeeker;

/// <param name="ListAnswerButton">Two or three words, in the order of their buttons.</param>
public sealed record Turn(Sprite? ImgQuestion, List<ButtonAnswer> ListAnswerButton);

public sealed record ButtonAnswer(bool IsCorrect, string TextAnswer, AudioClip? AudioAnswer);

public sealed record InitData(List<ButtonAnswer> ListAnswerButton, Sprite? ImageQuestion);

public sealed record IntroData(int TurnCurrent);

/// <summary>A return to a turn under way.</summary>
/// <param name="IsStateFalse">It comes after a wrong answer, and not after a hint.</param>
/// <param name="IndexButtonClick">The button that was tapped during the hint, or -1.</param>
public sealed record GamePlayData(bool IsStateFalse, int IndexButtonClick = -1);

/// <param name="IndexbuttonClick">The button that ended the hint, or -1.</param>
public sealed record GuidingData(int IndexbuttonClick);
