using System.Diagnostics;

namespace Pivran.Desktop;

/// <summary>
/// Keeps a second program out of a data folder. The system lifts the lock however its holder ends. A family that starts Pivran
/// twice has lost sight of its window, so the second start knocks, and the first brings its window back.
/// </summary>
public sealed class DataFolderLock : IDisposable
{
    const float SecondsBetweenTries = 0.25f, SecondsBetweenLooks = 0.5f;

    static readonly TimeSpan patience = TimeSpan.FromSeconds(5), betweenLooksForAnswer = TimeSpan.FromSeconds(0.1);

    readonly string folder;
    FileStream? file;

    DataFolderLock(string folder) => this.folder = folder;

    /// <summary>Made by a second start. The first deletes it when its window is in front.</summary>
    string Knock => Path.Combine(folder, "knock");

    /// <summary>
    /// Null if another holds it. A folder that cannot be written lets the program start, so that its window can say so; the lock is
    /// taken as soon as that is mended.
    /// </summary>
    /// <param name="isOtherInFront">The window of the one that holds it has come to the front.</param>
    public static DataFolderLock? Take(string folder, out bool isOtherInFront)
    {
        var taken = new DataFolderLock(folder);
        taken.TryTake(out var isHeldByAnother);
        isOtherInFront = isHeldByAnother && taken.CallOther(out isHeldByAnother);
        if (isHeldByAnother)
            return null;

        taken.Hold().Forget();
        return taken;
    }

    public void Dispose() => file?.Dispose();

    /// <summary>Whether the other's window has come to the front. It may also be closing, and then the lock is taken after all.</summary>
    bool CallOther(out bool isHeldByAnother)
    {
        isHeldByAnother = true;
        try
        {
            File.WriteAllBytes(Knock, []);
            var waited = Stopwatch.StartNew();
            do
            {
                Thread.Sleep(betweenLooksForAnswer);
                TryTake(out isHeldByAnother);
                if (isHeldByAnother && !File.Exists(Knock))
                    return true;
            }
            while (isHeldByAnother && waited.Elapsed < patience);

            File.Delete(Knock);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // As on a full disk. Then nobody hears the knock.
            Log.Exception(failure);
        }
        return false;
    }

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

        DateTime? heard = null;
        while (true)
        {
            if (File.Exists(Knock))
                Answer(ref heard);
            await Wait.RealSeconds(SecondsBetweenLooks);
        }
    }

    /// <summary>Rises once for each knock: a window that the desktop keeps back must not come up later, while somebody works.</summary>
    void Answer(ref DateTime? heard)
    {
        var knock = File.GetLastWriteTimeUtc(Knock);
        if (knock != heard)
            Window.Rise();
        else if (Runtime.IsInFront)
            Log.Guard(() => File.Delete(Knock));
        heard = knock;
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
