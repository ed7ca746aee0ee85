namespace Pivran.Game.ZaradorIvovez;

public sealed record Turn(AudioClip? AudioQuestion, List<LabelAnswer> ListAnswer);

/// <summary>What one house shows.</summary>
public sealed record LabelAnswer(bool IsCorrect, string TextAnswer);

public sealed record InitData(AudioClip? AudioQuestion, List<LabelAnswer> ListLabelAnswer);
