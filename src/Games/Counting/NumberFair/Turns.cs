namespace Pivran.Game.ZorezudOvozove;

public sealed record DataConfig(List<Turn> ListTurn);

/// <param name="Answers">In the order of the buttons.</param>
public sealed record Turn(Sprite? ImageQuestion, int Quantity, string TextQuestion, List<Answer> Answers, AudioClip AudioNumber);

public sealed record Answer(string NumberAnswer, bool IsCorrect);

/// <summary>What <see cref="InitState"/> lays out.</summary>
public sealed record DataTurn(
    string Question, Sprite? ImageQuestion, int Quantity, List<Answer> ListAnswer, AudioClip AudioNumber);
