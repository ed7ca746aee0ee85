namespace Pivran.Manager.Home.AudioBook;

/// <summary>The audio books of the QA tools' mock data.</summary>
public sealed record AudioBookDataService(List<DataAudioBook> allAudioBooks);
