namespace Pivran.Manager.Story.AIStory;

public enum ZurAnimationState
{
    Intro, Idle, Play, Right, Wrong, End, Listen, StartPractice, PracticeIdle, EndPractice, Pronounce,
}

public enum PlaybackType { PlayOnce, Loop, LoopLimited }

/// <summary>What the mascot plays in one state, and where he stands. Without a placement he stays where he is.</summary>
public sealed record AnimationStateData(
    ZurAnimationState StateName, int AssetId, TransformData? Transforms, AnimationAction? Animation);

/// <summary>One animation of the skeleton, or a sequence of further actions.</summary>
public sealed record AnimationAction
{
    public PlaybackType Type { get; init; }

    /// <summary>The animation's name. A sequence takes its place.</summary>
    public string? Playback { get; init; }

    public List<AnimationAction>? Sequence { get; init; }

    /// <summary>The rounds of a limited loop.</summary>
    public int RepeatCount { get; init; } = 1;

    /// <summary>What a loop plays when it is stopped from outside.</summary>
    public AnimationAction? LoopEndBehavior { get; init; }

    public string? TriggerEvent { get; init; }
}

/// <param name="Rotation">In degrees.</param>
public sealed record TransformData(Vector2 Position, Vector2 Size, float Rotation);
