using Pivran.Manager.Home.Story;

namespace Pivran.Course;

/// <summary>A story to show, and the state that its back button leads to. The homes send the bare story.</summary>
public abstract record StoryDetailEntry(DataStory StoryData, StateName OriginState) : IContentEntry;

public sealed record StoryDetailFromSearchData(
    DataStory StoryData, StateName OriginState, SearchScreenContext? SearchContext = null)
    : StoryDetailEntry(StoryData, OriginState);

public sealed record StoryDetailFromDownloadedData(DataStory StoryData, StateName OriginState)
    : StoryDetailEntry(StoryData, OriginState);

/// <summary>A story of the reading challenge, whose progress is kept apart.</summary>
public sealed record DataStoryForChallenge(DataStory StoryData, StateName OriginState) : StoryDetailEntry(StoryData, OriginState);
