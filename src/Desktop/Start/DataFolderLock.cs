namespace Pivran.Desktop;

/// <summary>
/// Keeps a second program out of a data folder. The system lifts the lock however its holder ends. A family that starts Pivran
/// twice has lost sight of its window, so the second start brings that one back.
/// </summary>
public sealed class DataFolderLock : IDisposable
{
    const float SecondsBetweenTries = 0.25f, SecondsBetweenLooks = 0.5f;

    readonly string folder;
    FileStream? file;

    DataFolderLock(string folder) => this.folder = folder;

    string Knock => Path.Combine(folder, "knock");

    /// <summary>
    /// Null while another holds it, whose window then comes to the front. A folder that cannot be written lets the program start,
    /// so that its window can say so; the lock is taken as soon as that is mended.
    /// </summary>
    public static DataFolderLock? Take(string folder)
    {
        var taken = new DataFolderLock(folder);
        taken.TryTake(out var isHeldByAnother);
        if (isHeldByAnother)
        {
            Log.Guard(() => File.WriteAllBytes(taken.Knock, []));
            return null;
        }

        taken.Hold().Forget();
        return taken;
    }

    public void Dispose() => file?.Dispose();

    async Task Hold()
    {
        while (file is null)
        {
            await Wait.RealSeconds(SecondsBetweenTries);
            TryTake(out var isHeldByAnother);
            if (isHeldByAnother)
                Window.Close();
        }

        Log.Guard(KeepPrivate);
        Log.Guard(() => Files.DeleteUnfinished(folder));
        Log.Guard(ScreenRecorder.DeleteLeftFilms);

        while (true)
        {
            if (File.Exists(Knock))
            {
                Log.Guard(() => File.Delete(Knock));
                Window.Rise();
            }

            await Wait.RealSeconds(SecondsBetweenLooks);
        }
    }

    /// <summary>The folder holds the children's names, voices and progress: other users of the computer stay out.</summary>
    void KeepPrivate()
    {
        if (!OperatingSystem.IsWindows())
            File.SetUnixFileMode(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }

    /// <summary>Takes nothing while another holds the lock, or while the folder cannot be written.</summary>
    void TryTake(out bool isHeldByAnother)
    {
        var path = Path.Combine(folder, "lock");
        try
        {
            Directory.CreateDirectory(folder);
            file = File.Open(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
            isHeldByAnother = false;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            isHeldByAnother = failure is IOException && File.Exists(path);
        }
    }
}
