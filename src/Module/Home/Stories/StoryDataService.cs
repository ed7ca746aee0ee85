namespace Pivran.Manager.Home.Story;

/// <summary>The stories of the QA tools' mock data.</summary>
public sealed record StoryDataService(List<DataStory> allStories);
