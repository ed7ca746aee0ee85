namespace Pivran.Engine;

public enum DiskFault { Full, NotWritable }

/// <summary>Finds out why the data folder takes no more files.</summary>
public static class Disk
{
    /// <summary>A download that did not fit deletes what it had written, so a full disk seldom has no room at all.</summary>
    const long FullBelowBytes = 16L << 20;

    static Disk() => Runtime.OnReset(() => WriteFailed = null);

    /// <summary>A file in the data folder could not be written. Raised on the thread that tried.</summary>
    public static event Action<DiskFault>? WriteFailed;

    /// <summary>Writes a small file into the folder to see what happens. Null when all is well.</summary>
    public static DiskFault? Check(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            var probe = Path.Combine(folder, Path.GetRandomFileName() + Files.UnfinishedEnding);
            using (var file = File.Create(probe, bufferSize: 1, FileOptions.DeleteOnClose))
                file.Write(new byte[4096]);
            return new DriveInfo(folder).AvailableFreeSpace < FullBelowBytes ? DiskFault.Full : null;
        }
        catch (ArgumentException)
        {
            // Windows does not tell the free space of a network folder.
            return null;
        }
        catch (Exception failure) when (IsFileFailure(failure))
        {
            return FaultOf(failure);
        }
    }

    /// <summary>For those who write files. Other failures, and files outside the data folder, are passed over.</summary>
    public static void Report(string path, Exception? failure)
    {
        if (IsFileFailure(failure) && Files.TryWithin(Folders.Persistent, path, out _))
            WriteFailed?.Invoke(FaultOf(failure!));
    }

    static bool IsFileFailure(Exception? failure) => failure is IOException or UnauthorizedAccessException;

    static DiskFault FaultOf(Exception failure)
    {
        // The systems' numbers for "no space left" and "quota exceeded".
        var isFull = OperatingSystem.IsWindows()
            ? (failure.HResult & 0xFFFF) is 39 or 112 or 1295
            : failure.HResult == 28 || failure.HResult == (OperatingSystem.IsLinux() ? 122 : 69);
        return isFull ? DiskFault.Full : DiskFault.NotWritable;
    }
}
