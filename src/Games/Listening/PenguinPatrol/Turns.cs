namespace Pivran.Game.ZaradorIvovez;

public sealed record Turn(Question Question, List<Answer> ListAnswer);

/// <summary>The word that the child hears.</summary>
public sealed record Question(AudioClip? AudioQuestion);

public sealed record Answer(bool IsCorrect, string TextAnswer);

public sealed record NameGameData(Camera? SceneCamera);

public sealed record InitData(QuestionAudio Question, List<LabelAnswer> ListLabelAnswer);

public sealed record QuestionAudio(AudioClip? AudioQuestion);

/// <summary>What one house shows.</summary>
public sealed record LabelAnswer(bool IsCorrect, string TextAnswer);
