namespace Pivran.Game.MultipleChoiceQuestion;

public sealed record Turn(Sprite? Sprite, Sentence Question, List<Answer> ListAnswers);

public sealed record Answer(Sentence Sentence, bool IsRight);

public sealed record Sentence(AudioClip? AudioClip, string Text);

public sealed record InitData(Sprite? ImageQuestion, Sentence Question, List<Answer> ListAnswers);

public sealed record CheckTurnData(int MaxTurn, int CurrentTurn);
