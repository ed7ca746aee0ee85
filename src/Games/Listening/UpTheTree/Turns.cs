namespace Pivran.Game.ZezaDeVovo;

public sealed record Turn(List<ButtonAnswer> ListAnswerButton);

/// <summary>A word to find, and the two wrong words that go with it.</summary>
public sealed record ButtonAnswer(string TextAnswer, AudioClip? AnswerAudio, List<string> ListAnswerWrong);

public sealed record NameGameData(Camera? SceneCamera);

public sealed record InitData(List<ButtonAnswer> ListButtonAnswer);

/// <summary>What one nest shows.</summary>
public sealed record DataAnswer(string TextAnswer, bool IsCorrect);

/// <summary>Which word is played, and which of its three plays this is.</summary>
public sealed record GamePlayData(int CurrentMiniturn, int TurninWord);
