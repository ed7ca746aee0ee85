namespace Pivran.Course;

/// <summary>Why something could not be fetched or saved. Each has its own texts and its picture.</summary>
public enum Trouble
{
    /// <summary>A server elsewhere cannot be reached. The only one for which the internet is blamed.</summary>
    NoConnection,

    /// <summary>A server elsewhere is there, but has not delivered.</summary>
    ServerFailed,

    /// <summary>The server on this computer does not run.</summary>
    ServerStopped,

    /// <summary>The server on this computer lacks a file, or has a damaged one.</summary>
    MissingMedia,

    /// <summary>The app around the module does not answer, or with nothing.</summary>
    HostSilent,
    DiskFull,
    DiskNotWritable,
    Database,

    /// <summary>Nothing of the children's progress could be read. The damaged file is kept.</summary>
    LostProgress,
}
