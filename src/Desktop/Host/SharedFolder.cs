using Pivran.Support.NativeBridge.Models;

namespace Pivran.Desktop;

/// <summary>Where shared things are put, for a grown-up to send on. The host names the files, and never replaces one.</summary>
public static class SharedFolder
{
    static readonly string[] MediaExtensions = [".png", ".jpg", ".jpeg", ".webp", ".gif", ".mp4", ".mov", ".webm", ".avi"];
    static readonly TimeSpan CoverPatience = TimeSpan.FromSeconds(10);
    static readonly Lock gate = new();

    public static string Location => Path.Combine(Folders.Persistent, "Shared");

    public static async Task Keep(ShareMediaRequest media)
    {
        if (MediaExtension(media.mediaPath) is not { } extension)
            throw new InvalidDataException("Only pictures and films are shared.");
        await Save("Moment", media.message, extension, target => Files.Copy(media.mediaPath, target));
    }

    /// <summary>A cover that cannot be had does not keep the title from being shared.</summary>
    public static async Task Keep(ShareStoryRequest story)
    {
        var cover = await WebGet.Fetch(story.UrlImage ?? "", timeLimit: CoverPatience);
        var extension = cover.IsSuccess ? MediaExtension(new Uri(story.UrlImage!).AbsolutePath) : null;
        var words = Words("story", story.Title);

        // A child's own story has no number by which others could open it.
        if (int.TryParse(story.Id, out var number))
            words += Environment.NewLine + Words("story_number", number);
        await Save("Story", words, extension, target => Files.Write(target, cover.Bytes));
    }

    public static Task Keep(ShareCashbackStreakRequest streak) => Save("Streak", Words("streak", streak.streakCount));

    public static Task KeepMedal(byte[] png) => Save("Medal", Words("medal"), ".png", target => Files.Write(target, png));

    static string Words(string kind, object? value = null) => string.Format(Languages.Read($"host.share.{kind}")!, value);

    static string? MediaExtension(string? path) =>
        MediaExtensions.FirstOrDefault(known => known.Equals(Path.GetExtension(path), StringComparison.OrdinalIgnoreCase));

    static Task Save(string kind, string? words, string? extension = null, Action<string>? writeMedia = null)
    {
        var folder = Location;
        var stem = $"{kind} {Clock.Now:yyyy-MM-dd}";
        return Worker.Run(() =>
        {
            lock (gate)
            {
                Directory.CreateDirectory(folder);
                var taken = Directory.GetFiles(folder).Select(Path.GetFileNameWithoutExtension);
                var name = Enumerable.Range(1, int.MaxValue).Select(number => $"{stem} ({number})").Except(taken).First()!;
                var path = Path.Combine(folder, name);
                if (extension is not null)
                    writeMedia!(path + extension);
                if (!string.IsNullOrEmpty(words))
                    Files.Write(path + ".txt", words);
            }
        });
    }
}
