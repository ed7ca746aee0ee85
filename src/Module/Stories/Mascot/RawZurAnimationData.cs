using Newtonsoft.Json;

namespace Pivran.Manager.Story.AIStory;

/// <summary>The mascot's part of a JSON file; src/Shared/Zur/zur-greets.json is an example. Other keys are ignored.</summary>
public sealed record RawZurAnimationData([JsonProperty("anim")] RawOptionData? Option);

public sealed record RawOptionData(
    [JsonProperty("animations")] List<RawAnimationInfo>? Animations,
    [JsonProperty("states")] OrderedDictionary<string, RawAnimationStateData?>? States);

public sealed record RawAnimationInfo(
    [JsonProperty("asset_id")] int AssetId,
    [JsonProperty("events")] List<RawAnimationEvent>? Events);

public sealed record RawAnimationEvent(
    [JsonProperty("name")] string? Name,
    [JsonProperty("audio_id")] int AudioId,
    [JsonProperty("callback_function")] string? CallbackFunction,
    [JsonProperty("parameters")] RawEventParameters? Parameters);

public sealed record RawEventParameters([JsonProperty("show_score")] bool ShowScore);

public sealed record RawAnimationStateData(
    [JsonProperty("asset_id")] int AssetId,
    [JsonProperty("animation")] RawAnimationAction? Animation,
    [JsonProperty("transforms")] RawTransformData? Transforms);

public sealed record RawAnimationAction(
    [JsonProperty("type")] string? Type,
    [JsonProperty("playback")] string? Playback,
    [JsonProperty("sequence")] List<RawAnimationAction?>? Sequence,
    [JsonProperty("repeat_count")] int? RepeatCount,
    [JsonProperty("loop_end_behavior")] RawAnimationAction? LoopEndBehavior,
    [JsonProperty("trigger_event")] string? TriggerEvent);

/// <summary>Position and size read "x,y".</summary>
public sealed record RawTransformData(
    [JsonProperty("position")] string? Position,
    [JsonProperty("size")] string? Size,
    [JsonProperty("rotation")] float Rotation);
