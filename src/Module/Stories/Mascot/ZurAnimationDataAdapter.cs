using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AIStory;

/// <summary>Turns the mascot's JSON into his states.</summary>
public static class ZurAnimationDataAdapter
{
    static readonly TaggedLog log = new("[Adapter]");

    /// <summary>Keys that name no state are skipped; of two keys for one state the first counts.</summary>
    public static Dictionary<ZurAnimationState, AnimationStateData> Adapt(RawZurAnimationData? raw)
    {
        Dictionary<ZurAnimationState, AnimationStateData> states = [];
        if (raw?.Option?.States is not { } rawStates)
        {
            log.Error("Raw data or states dictionary is null.");
            return states;
        }

        foreach (var (key, rawState) in rawStates)
        {
            if (rawState is not null && Match<ZurAnimationState>(key) is { } state && !states.ContainsKey(state))
                states[state] = AdaptStateData(rawState, state);
        }

        return states;
    }

    public static AnimationStateData AdaptStateData(RawAnimationStateData raw, ZurAnimationState state) =>
        new(state, raw.AssetId, AdaptTransformData(raw.Transforms), AdaptAnimationAction(raw.Animation));

    public static AnimationAction? AdaptAnimationAction(RawAnimationAction? raw) => raw is null ? null : new()
    {
        Type = PlaybackTypeOf(raw.Type),
        Playback = raw.Playback,
        Sequence = raw.Sequence is [_, ..] ? [.. raw.Sequence.Select(AdaptAnimationAction).OfType<AnimationAction>()] : null,
        RepeatCount = raw.RepeatCount ?? 1,
        LoopEndBehavior = AdaptAnimationAction(raw.LoopEndBehavior),
        TriggerEvent = raw.TriggerEvent,
    };

    public static TransformData? AdaptTransformData(RawTransformData? raw) =>
        raw is null ? null : new(ParseVector2(raw.Position), ParseVector2(raw.Size), raw.Rotation);

    public static Vector2 ParseVector2(string? text) => PageConverter.PointOf(text);

    static PlaybackType PlaybackTypeOf(string? text)
    {
        if (string.IsNullOrEmpty(text)) return PlaybackType.PlayOnce;
        if (Match<PlaybackType>(text) is { } type) return type;
        log.Warning($"Invalid playback type '{text}'. Defaulting to PlayOnce.");
        return PlaybackType.PlayOnce;
    }

    /// <summary>By name only, whatever its case and underscores.</summary>
    static T? Match<T>(string text) where T : struct, Enum => Enum.GetValues<T>().Cast<T?>()
        .FirstOrDefault(value => $"{value}".Equals(text.Replace("_", ""), StringComparison.OrdinalIgnoreCase));
}
