using System.Text;

namespace Pivran.Desktop;

/// <summary>Dated lines in a file of the Logs folder. A full file replaces the one before it. Safe on any thread.</summary>
public sealed class LogFile(string name) : IDisposable
{
    public const int FullAtBytes = 512 * 1024, LongestLine = 8000;
    public const double SecondsBetweenTries = 10;

    static readonly TaggedLog log = new("[Log]");

    readonly string path = Path.Combine(Folder, name);
    readonly Lock gate = new();
    StreamWriter? file;
    bool isClosed;

    /// <summary>After a failure, such as a full disk.</summary>
    double nextTry;

    public static string Folder => Path.Combine(Folders.Persistent, "Logs");

    public void Write(string text)
    {
        var line = text.Length > LongestLine ? text[..LongestLine] + "…" : text;
        try
        {
            lock (gate)
            {
                if (!isClosed && Clock.RealTime >= nextTry)
                    FileWithRoom().WriteLine($"{Clock.Now:yyyy-MM-dd HH:mm:ss.fff} {line}");
            }
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // The program goes on without this log, until there may be room again.
            nextTry = Clock.RealTime + SecondsBetweenTries;
            Close();
            log.Warning($"{name} cannot be written: {failure.Message}");
        }
    }

    public void Dispose()
    {
        lock (gate)
            isClosed = true;
        Close();
    }

    void Close()
    {
        lock (gate)
        {
            try
            {
                file?.Dispose();
            }
            catch (IOException)
            {
                // What could not be written is lost.
            }

            file = null;
        }
    }

    StreamWriter FileWithRoom()
    {
        if ((file ??= Open()).BaseStream.Position < FullAtBytes)
            return file;

        file.Dispose();
        File.Move(path, Path.ChangeExtension(path, ".old.log"), overwrite: true);
        return file = Open();
    }

    StreamWriter Open()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);

        // Unlike the default, this encoding does not fail on half of a character that a cut has left.
        return new(path, append: true, Encoding.UTF8) { AutoFlush = true };
    }
}
