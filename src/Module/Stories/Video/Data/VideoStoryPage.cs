namespace Pivran.Manager.Story.VideoStory;

public sealed record VideoStoryManifest(int TotalPageCount);

/// <summary>The frames of the story's video that one page plays, and those that it then repeats; 0 and 0 for none.</summary>
public readonly record struct VideoPageSlice(
    int StartTimeFrame, int EndTimeFrame, int EndingLoopStartFrame = 0, int EndingLoopEndFrame = 0);

/// <summary>A page of a video story. Its text is in the video's pictures; the blocks are what the child reads aloud.</summary>
/// <param name="VideoResolution">As the bundle states it, or zero.</param>
/// <param name="PreviewSprite">Stands in for the video until that is at this page.</param>
public sealed record VideoStoryPage(int PageIndex, VideoPageSlice Slice, Vector2 VideoResolution, Sprite? PreviewSprite)
{
    public IReadOnlyList<VideoTextBlock> TextBlocks { get; init; } = [];
}

public sealed record VideoTextBlock(VideoWord? WordData, Rect BoundingBox);

public sealed record VideoWord(int Id, string Text, AudioClip? MainAudio, IReadOnlyList<VideoSyncData> SyncData);

/// <summary>When one word is spoken, and its first and last character in the text.</summary>
public sealed record VideoSyncData(string? Word, int StartTimeMs, int EndTimeMs, int IndexStart, int IndexEnd);

/// <summary>A word as its file describes it, before its sound is loaded.</summary>
/// <param name="AudioPath">Empty if it has no sound.</param>
public sealed record VideoWordMetadata(int Id, string? Text, string AudioPath, IReadOnlyList<VideoSyncDataMetadata> SyncData);

public sealed record VideoSyncDataMetadata(string? Word, int StartTimeMs, int EndTimeMs, int IndexStart, int IndexEnd);
