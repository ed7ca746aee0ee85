namespace Pivran.Manager.Home.Video;

/// <summary>The videos of the QA tools' mock data.</summary>
public sealed record VideoDataService(List<DataVideo> allVideos);
