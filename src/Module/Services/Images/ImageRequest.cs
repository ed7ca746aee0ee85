namespace Pivran.Support.ImageCache;

/// <summary>Each category has a folder of its name in the cache.</summary>
public enum InternalImageCategory { Default, Story, Lesson, Game, Video, Audio, Category }

/// <param name="SuccessCallback">Gets a texture that others share: never destroy it.</param>
/// <param name="MaxSize">The most pixels that the longer side may have.</param>
public sealed record ImageRequest(
    string? Url,
    Action<Texture>? SuccessCallback,
    Action<string>? ErrorCallback,
    int MaxSize = 256,
    bool IsPriority = false,
    InternalImageCategory Category = InternalImageCategory.Default);

/// <param name="ProgressCallback">Gets 0 to 1.</param>
public sealed record ImageListRequest(
    IReadOnlyList<string?>? Urls,
    Action<float>? ProgressCallback,
    Action? SuccessCallback,
    Action<string>? ErrorCallback,
    int MaxSize = 256,
    bool IsPriority = false,
    InternalImageCategory Category = InternalImageCategory.Default);
