namespace Pivran.Game.VideoInteractiveMultipleChoice;

/// <summary>One interactive video, with its pictures and sounds loaded. Its clips are only addresses.</summary>
/// <param name="Turns">In the order of play; at least one.</param>
public sealed record RemoteContentData(
    VideoSegmentData FirstIntroVideo, bool PlayBackgroundMusic, AudioClip? BackgroundMusic, IReadOnlyList<TurnData> Turns);

/// <param name="EndVideo">Follows the correct clip, and leads up to the next turn's question.</param>
public sealed record TurnData(
    QuestionData Question, VideoSegmentData CorrectVideo, VideoSegmentData WrongVideo, VideoSegmentData EndVideo);

public sealed record VideoSegmentData(string Path, IReadOnlyList<InlineQuestionData> InlineQuestions)
{
    /// <summary>Here the clip stands still and counts as finished.</summary>
    public float? PauseAtSeconds { get; init; }
}

public enum InlineAnswerType { Text, Image }

public sealed record AnswerData(string? AnswerText, Sprite? AnswerImage, AudioClip? AnswerAudio, bool IsCorrect);

/// <summary>What both kinds of question have.</summary>
public record QuestionContent(
    string? QuestionText, AudioClip? QuestionAudio, InlineAnswerType AnswerType, IReadOnlyList<AnswerData> ListAnswers);

/// <summary>The question of a turn, whose answer picks the next clip.</summary>
public sealed record QuestionData : QuestionContent
{
    public QuestionData(QuestionContent content) : base(content) { }

    /// <summary>Lies over the video while the question shows.</summary>
    public Sprite? BackgroundImage { get; init; }

    public bool UseQuestionTimestamp { get; init; }
    public float QuestionTimestamp { get; init; }

    /// <summary>Where the clip that leads up to this question stops; none if it plays to its end.</summary>
    public float? GetPauseAtSeconds() => UseQuestionTimestamp && QuestionTimestamp > 0 ? QuestionTimestamp : null;
}

/// <summary>A question that interrupts a clip, which goes on once it is answered rightly.</summary>
public sealed record InlineQuestionData : QuestionContent
{
    public InlineQuestionData(QuestionContent content) : base(content) { }

    public float TimestampSeconds { get; init; }
}
