using System.Text.RegularExpressions;
using Pivran.Diagnostics;

namespace Pivran.Desktop;

/// <summary>Every message of either side, one a line, with nothing private in it. A full file replaces the one before.</summary>
public sealed class MessageLog : IDisposable
{
    public const int FullAtBytes = 512 * 1024, LongestMessage = 2000;

    /// <summary>The module knows the name of the active child only.</summary>
    static readonly Regex Names =
        new($@"(?<![A-Za-z])({string.Join('|', Family.Children.Select(child => Regex.Escape(child.Name)))})(?![A-Za-z])");

    readonly string path = Path.Combine(Folder, "messages.log");
    StreamWriter? file;
    bool isClosed;

    public static string Folder => Path.Combine(Folders.Persistent, "Logs");

    public void Write(string sender, string message)
    {
        if (isClosed)
            return;

        var masked = Names.Replace(PrivateData.Mask(message), PrivateData.Hidden);
        var shown = masked.Length > LongestMessage ? masked[..LongestMessage] + "…" : masked;
        try
        {
            FileWithRoom().WriteLine($"{Clock.Now:yyyy-MM-dd HH:mm:ss.fff} {sender,-6} {shown}");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            // Messages go on without their log.
            isClosed = true;
            Log.Warning($"[Host] The message log cannot be written: {failure.Message}");
        }
    }

    public void Dispose()
    {
        isClosed = true;
        Log.Guard(() => file?.Dispose());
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
        Directory.CreateDirectory(Folder);

        // Unlike the default, this encoding does not fail on half of a character that the cut has left.
        return new(path, append: true, System.Text.Encoding.UTF8) { AutoFlush = true };
    }
}
