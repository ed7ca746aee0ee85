using Pivran.Manager.Home.Video;

namespace Pivran.Course;

/// <summary>A video that was chosen elsewhere than on the video home, and the state to return to.</summary>
public sealed record VideoPlayingFromSearchData(
    DataVideo VideoData, StateName OriginState, SearchScreenContext? SearchContext = null) : IContentEntry;

public sealed record InteractiveVideoPlayingFromSearchData(
    DataInteractiveVideo VideoData, StateName OriginState, SearchScreenContext? SearchContext = null) : IContentEntry;
