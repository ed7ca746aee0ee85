namespace Pivran.DataRepository;

/// <summary>One page of a list, and the length of the whole list.</summary>
public abstract class DataPage<TItem>
{
    public int total { get; set; }
    public List<TItem> data { get; set; } = [];
}

public sealed class DataStories : DataPage<StoryItem>;

public sealed class DataAudioBooks : DataPage<AudioBookItem>;

public sealed class DataVideos : DataPage<VideoItem>;
