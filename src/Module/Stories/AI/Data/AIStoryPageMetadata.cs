using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AIStory;

public enum AIPageType
{
    Story,
    MultipleChoice,

    /// <summary>The child reads a sentence aloud.</summary>
    Recording,

    /// <summary>The child taps a thing in a picture.</summary>
    SpecialInteraction,
}

/// <summary>A story page as its files describe it. Its index counts from 0.</summary>
public sealed class AIStoryPageMetadata : PageMetadata
{
    public List<AITextBlockMetadata> TextBlocks = [];
    public int LineHeight = 1;

    public override IEnumerable<WordMetadata> Words => base.Words.Concat(TextBlocks.Select(block => block.WordData));
}

public sealed record AITextBlockMetadata(AIWordMetadata WordData, Rect BoundingBox);

/// <summary>A sentence, a question, an answer or a line of feedback.</summary>
public sealed class AIWordMetadata : WordMetadata
{
    public string? NameDisplay;
    public string? PathWord;
    public int Duration;

    public string ImagePath => IconSpritePath;
}

/// <summary>An activity as its files describe it. It has the data of its type, unless its configuration is missing.</summary>
public sealed record AIActivityPageMetadata(int PageIndex, AIPageType PageType, ActivityMetadata ActivityInfo)
{
    public MultipleChoiceMetadata? MultipleChoiceData { get; init; }
    public RecordingActivityMetadata? RecordingData { get; init; }
    public SpecialInteractionMetadata? SpecialInteractionData { get; init; }
}

public sealed record ActivityMetadata(int ActivityId, int GameId, int Page, AIPageType PageType, string ActivityFolderPath);

public sealed record MultipleChoiceMetadata(
    int QuestionWordId, int FeedbackWordId, int IncorrectFeedbackWordId, List<int> CorrectAnswerWordIds,
    List<int> IncorrectAnswerWordIds, int TypeAnswerRight, bool WrongFirst)
{
    public List<int> AnswerWordIds => [.. CorrectAnswerWordIds, .. IncorrectAnswerWordIds];
}

public sealed record RecordingActivityMetadata(
    int QuestionWordId, List<int> AnswerWordIds, List<int> AnswerCriticalIds, List<int> AnswerItemIds);

public sealed record SpecialInteractionMetadata(
    int QuestionWordId, int FeedbackWordId, List<int> AnswerWordIds, Vector2 AnswerRightPos, Vector2 AnswerRightSize,
    Vector2 QuestionDataPos, Vector2 QuestionDataSize);
