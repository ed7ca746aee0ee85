namespace Pivran.Game.LetMakeFirework;

/// <param name="ImageQuestion">A question may come without a picture.</param>
/// <param name="ListAnswer">The left answer and the right one.</param>
public sealed record Turn(string Question, AudioClip? AudioQuestion, Sprite? ImageQuestion, List<Answer> ListAnswer);

public sealed record Answer(string Text, bool IsCorrect);

public sealed record DataGamePlay(string Question, AudioClip? AudioQuestion, Sprite? ImageQuestion, List<Answer> ListAnswer);
