namespace Pivran.Game.IconFilling;

public sealed record Turn(List<Question> ListQuestions, List<Answer> ListAnswers);

public sealed record Question(string Text, AudioClip? AudioClip);

public sealed record Answer(string Text, Sprite? Sprite, int Id);

public sealed record InitData(List<Question> ListQuestions, List<Answer> ListAnswers);
