using Pivran.Manager.Home.AudioBook;

namespace Pivran.Course;

/// <summary>An audio book to play, with the state to return to. The audio-book home sends the bare book.</summary>
public abstract record AudioBookPlayingEntry(DataAudioBook AudioBookData, StateName OriginState) : IContentEntry;

public sealed record AudioBookPlayingFromSearchData(
    DataAudioBook AudioBookData, StateName OriginState, SearchScreenContext? SearchContext = null)
    : AudioBookPlayingEntry(AudioBookData, OriginState);

public sealed record AudioBookPlayingFromDownloadedData(DataAudioBook AudioBookData, StateName OriginState)
    : AudioBookPlayingEntry(AudioBookData, OriginState);
