using Pivran.Model.EventTracking;

namespace Pivran.Model.Game.Play;

public enum InteractiveTrackingEventType { QuestionView, AnswerSelect, QuestionTimeout, VideoComplete }

/// <summary>On the bus: what happens in an interactive video. What a type does not use stays zero.</summary>
public readonly record struct InteractiveTrackingChannel(InteractiveTrackingEventType Type)
{
    /// <summary>Counted from 1, in the order in which the questions first show.</summary>
    public int QuestionOrder { get; init; }

    /// <summary>The answer's place, counted from 1.</summary>
    public int OptionId { get; init; }

    public bool IsCorrect { get; init; }
    public AnswerSource AnswerSource { get; init; }
    public float WaitTimeSeconds { get; init; }
    public int QuestionsSeen { get; init; }

    /// <summary>Those that the child answered rightly without the time running out.</summary>
    public int QuestionsAnswered { get; init; }
}

/// <summary>On the bus: an interactive video cannot be loaded or played, and is about to close itself.</summary>
public readonly record struct InteractiveVideoFailedChannel(bool IsDecoderMissing);
