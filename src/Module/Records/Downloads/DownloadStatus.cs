namespace Pivran.Course;

public enum DownloadStatus { None, Downloading, Success, Failed, Canceled, Pending }

/// <summary>Raised at every step of a story's download and once at its end; progress runs from 0 to 1.</summary>
public readonly record struct StoryDownloadProgressChannel(int StoryID, float Progress, DownloadStatus Status);

/// <summary>Raised at every step of an audio book's download and once at its end; progress runs from 0 to 1.</summary>
public readonly record struct AudioBookDownloadProgressChannel(int AudioBookID, float Progress, DownloadStatus Status);
