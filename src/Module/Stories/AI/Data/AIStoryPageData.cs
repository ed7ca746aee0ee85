using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AIStory;

/// <summary>One page of the book, ready to be shown. Any of its pictures, clips and words may be missing.</summary>
public sealed class AIStoryPageData
{
    /// <summary>After a page that was left out, this is more than the page's place in the book.</summary>
    public int PageIndex;

    /// <summary>Of the page's activity, if it has one.</summary>
    public AIPageType PageType;

    /// <summary>None on a page that is only an activity.</summary>
    public AIStoryPage? StoryContent;

    public MultipleChoiceData? MultipleChoiceActivity;
    public RecordingActivityData? RecordingActivity;
    public SpecialInteractionData? SpecialInteractionActivity;

    /// <summary>The activity's configuration, which may hold states for the mascot.</summary>
    public TextAsset? AnimationJson;

    public bool HasOverlay => AIStoryDataPipeline.IsOverlayActivity(PageType);

    /// <summary>False where too much of the activity is missing to play it.</summary>
    public bool IsActivityPlayable => PageType switch
    {
        AIPageType.MultipleChoice => MultipleChoiceActivity is { Answers: { Count: >= 2 } answers }
            && answers.Exists(answer => answer.IsCorrect),
        AIPageType.Recording => RecordingActivity is { SentenceToRead.Length: > 0 },
        AIPageType.SpecialInteraction => SpecialInteractionActivity is { InteractiveObjectSprite: not null },
        _ => false,
    };
}

public sealed class AIStoryPage : Shared.StoryPage
{
    public List<AITextBlock> TextBlocks = [];
}

public sealed class AITextBlock : TextBlock;

public sealed class AIWord : Word;

public sealed record MultipleChoiceData
{
    public string? QuestionText { get; init; }
    public AudioClip? QuestionAudio { get; init; }

    /// <summary>The right ones come first, unless the story asks for a wrong one before them.</summary>
    public List<AnswerData> Answers { get; init; } = [];

    public AudioClip? EncouragementFeedbackAudio { get; init; }
    public AudioClip? IncorrectFeedbackAudio { get; init; }

    /// <inheritdoc cref="RawActivityConfigOption.TypeAnswerRight"/>
    public int TypeAnswerRight { get; init; }
}

public sealed record AnswerData(
    string? AnswerText, bool IsCorrect, AudioClip? AnswerAudio = null, Sprite? AnswerImage = null, int WordId = 0);

public sealed record RecordingActivityData
{
    public string? SentenceToRead { get; init; }
    public AudioClip? SampleAudio => QuestionWord?.MainAudio;
    public AIWord? QuestionWord { get; init; }
    public List<Sprite> AnswerImages { get; init; } = [];

    /// <summary>One for each word of the sentence, in its order.</summary>
    public List<int> AnswerItemIds { get; init; } = [];

    /// <summary>Those of them that were found.</summary>
    public List<AIWord> AnswerItemWords { get; init; } = [];

    /// <summary>Practised after two poor readings.</summary>
    public List<AIWord> AnswerCriticalWords { get; init; } = [];
}

/// <summary>Positions are those of the pictures' centres, in design units from the bottom left.</summary>
public sealed record SpecialInteractionData
{
    public Sprite? BackgroundSprite { get; init; }
    public Vector2 BackgroundPosition { get; init; }
    public Sprite? InteractiveObjectSprite { get; init; }
    public Vector2 InteractiveObjectPosition { get; init; }
    public Vector2 InteractiveObjectSize { get; init; }
    public AIWord? Word { get; init; }
    public AudioClip? CharacterIntroAudio { get; init; }
    public AudioClip? FeedbackAudio { get; init; }
}
