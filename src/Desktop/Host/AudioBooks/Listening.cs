using Newtonsoft.Json.Linq;

namespace Pivran.Desktop;

public enum ListeningState { Fetching, Failed, Playing, Paused }

/// <summary>A child's way through the playlist: what sounds, and what the module is told of it.</summary>
public sealed class Listening(HostLine line, AudioSource speaker, AudioBook[] books)
{
    static readonly TaggedLog log = new("[Host]");

    int index;

    /// <summary>Counts books opened and stopped, so that a download that ends late starts nothing.</summary>
    int latestRequest;

    /// <summary>Whether the module has heard of a start whose end is still to come.</summary>
    bool hasStarted;

    public event Action? BookChanged;

    public AudioBook Book => books[index];
    public bool HasPrevious => index > 0;
    public bool HasNext => index < books.Length - 1;
    public ListeningState State { get; private set; }

    /// <summary>In seconds, as is the length.</summary>
    public float Position { get; private set; }

    public float Length => speaker.Clip?.Length ?? Book.duration / 1000f;

    public void Open(int place)
    {
        Stop();
        index = place;
        State = ListeningState.Fetching;
        Position = 0;
        speaker.Clip = null;
        BookChanged?.Invoke();
        Fetch(latestRequest).Forget();
    }

    public void Skip(int steps) => Open(index + steps);

    public void PlayOrPause()
    {
        if (State == ListeningState.Playing)
            Pause();
        else if (State == ListeningState.Paused)
            Play();
        else if (State == ListeningState.Failed)
            Open(index);
    }

    public void Pause()
    {
        speaker.Stop();
        State = ListeningState.Paused;
    }

    /// <summary>While it is paused.</summary>
    public void MoveTo(float seconds) => Position = seconds;

    public void ToggleFavorite()
    {
        books[index] = Book with { isFavorite = !Book.isFavorite };
        line.Send("update_favorite_audio_book", new
        {
            Book.id,
            value = Book.isFavorite,
            audio_book_id = Book.audioBookId,
            is_paid_lesson = false,
            level_id = Book.levelId,
            category_id = Book.categoryId,
        });
    }

    /// <summary>Once a frame. After a book comes the next; after the last, silence.</summary>
    public void Follow()
    {
        if (State != ListeningState.Playing)
            return;

        // The module pauses and resumes every sound there is; the book follows the window alone.
        speaker.SetPaused(!Runtime.IsInFront);
        if (!Runtime.IsInFront)
            return;

        Position = speaker.IsPlaying ? speaker.Time : Length;
        if (speaker.IsPlaying)
            return;

        Stop();
        Position = 0;
        if (HasNext)
            Skip(1);
    }

    /// <summary>Puts the book down, and tells the module how far it was heard.</summary>
    public void Stop()
    {
        latestRequest++;
        Pause();
        if (!hasStarted)
            return;

        hasStarted = false;
        var report = Report();
        report["finished"] = (int)MathF.Round(Position);
        report["completed"] = Position >= Length ? 100 : Math.Min(99, (int)(100 * Position / Length));
        line.Send("end_audio_book", report);
    }

    void Play()
    {
        if (!hasStarted)
            line.Send("start_audio_book", Report());
        hasStarted = true;
        State = ListeningState.Playing;
        speaker.PlayFrom(Position);
    }

    async Task Fetch(int request)
    {
        try
        {
            var (path, clip) = await Load(Book);
            if (request != latestRequest)
                return;

            speaker.Clip = clip;
            books[index] = Book with { localAudioPath = path };
            Play();
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            log.Warning($"An audio book cannot be played: {failure.Message}");
            if (request == latestRequest)
                State = ListeningState.Failed;
        }
    }

    /// <summary>The module hands out the file that it has, so a damaged one must go before it can be fetched anew.</summary>
    async Task<(string Path, AudioClip Clip)> Load(AudioBook book)
    {
        var path = File.Exists(book.localAudioPath) ? book.localAudioPath : await Download(book);
        try
        {
            return (path, await Decode(path));
        }
        catch (InvalidDataException damage) when (DownloadFolders.HoldsAudioBook(path))
        {
            log.Warning($"An audio book is fetched again: {damage.Message}");
            Files.Delete(path);
        }

        path = await Download(book);
        return (path, await Decode(path));
    }

    async Task<string> Download(AudioBook book)
    {
        var reply = await line.Ask("download_audio_book", new { audio_id = book.id, download_type = "auto" });
        var download = reply?.ToObject<AudioBookDownloadReply>();
        return download is { success: true, localAudioPath: [_, ..] path } ? path : throw new IOException(download?.error);
    }

    /// <summary>Decodes the whole book first. The mixer would decode it while it plays, and fall seconds behind.</summary>
    /// <exception cref="InvalidDataException">The file is damaged. Played as silence, it would count as heard.</exception>
    static Task<AudioClip> Decode(string path) => Worker.Run(() =>
    {
        var clip = AudioClip.Decode(File.ReadAllBytes(path), Path.GetFileNameWithoutExtension(path));
        return clip.Samples is [] || clip.IsDamaged ? throw new InvalidDataException($"\"{clip.Name}\" holds no sound.") : clip;
    });

    JObject Report() => JObject.FromObject(new
    {
        source = "player",
        lessonType = "audiobooks",
        isPaidLesson = false,
        Book.levelId,
        categoryId = $"{Book.categoryId}",
        lessonId = $"{Book.id}",
        itemId = $"{Book.audioBookId}",
        total = (int)MathF.Round(Length),
    });
}
