/*
 * Turns a quiz's address into a RemoteContentData. LoadAsync fetches and checks the configuration,
 * then Build walks through it and starts the downloads, which Once keeps in two caches as running
 * tasks. LoadAsync waits until the cached tasks have ended, reports the failures together, and
 * only then takes the finished content. A loader serves one call, so nothing is shared between two
 * quizzes.
 */
using Newtonsoft.Json;
using Pivran.Game.Helper;

namespace Pivran.Game.VideoInteractiveMultipleChoice;

/// <summary>Fetches a quiz's configuration and, all at once, each of its pictures and sounds. It gives all or fails.</summary>
public sealed class RemoteContentLoader
{
    const string Tag = "[RemoteContentLoader]";
    const int LargestPicture = 1024;

    static readonly TaggedLog log = new(Tag);

    /// <summary>
    /// Empty if the configuration's address cannot be parsed; ResolveUrl then leaves paths as they
    /// are.
    /// </summary>
    readonly string baseOrigin;
    readonly CancellationToken cancel;
    /// <summary>
    /// Keyed by resolved address. These hold tasks and not results, so a second request joins a
    /// download that is still running.
    /// </summary>
    readonly Dictionary<string, Task<Sprite?>> imageCache = [];
    readonly Dictionary<string, Task<AudioClip?>> audioCache = [];

    RemoteContentLoader(string configUrl, CancellationToken cancel)
    {
        baseOrigin = GetOrigin(configUrl);
        this.cancel = cancel;
    }

    public static async Task<RemoteContentData> LoadAsync(string configUrl, CancellationToken cancel)
    {
        // One pattern turns away a null configuration, missing turns and an empty list, so the
        // later code can count on at least one turn.
        if (await FetchConfigAsync(configUrl, cancel) is not { Turns: [_, ..] turns } config)
            throw new InvalidDataException($"{Tag} config.json rỗng hoặc không có turns: {configUrl}");
        // Turn relies on this check when it reads Question without a test. An empty list of
        // answers passes; only a missing one fails.
        if (turns.Exists(turn => turn.Question?.Answers is null))
            throw new InvalidDataException($"{Tag} A turn has no question, or its question no answers.");

        var loader = new RemoteContentLoader(configUrl, cancel);
        var content = loader.Build(config, turns);
        // Comes before the await of the content, which would throw at the first failed file and
        // hide the others. A clip without a path is no download, so its error appears only at that
        // await.
        await WhenAllOrLogEveryFailure([.. loader.audioCache.Values, .. loader.imageCache.Values], cancel);
        return await content;
    }

    /// <summary>Scheme, host and port; empty for a text that is no address.</summary>
    public static string GetOrigin(string? url) =>
        HttpCall.TryParseUrl(url, out var parsed, out _) ? parsed.GetLeftPart(UriPartial.Authority) : "";

    /// <summary>A path leads from the server's root, never from the configuration's folder, and never to a local file.</summary>
    public static string ResolveUrl(string? path, string origin) =>
        string.IsNullOrEmpty(path) || ImageHelper.IsFullUrl(path) || origin.Length == 0
            ? path ?? ""
            : $"{origin.TrimEnd('/')}/{path.TrimStart('/')}";

    static async Task<RemoteGameConfigDto?> FetchConfigAsync(string url, CancellationToken cancel)
    {
        var answer = await WebGet.Fetch(url, cancel);
        return answer.IsSuccess
            ? JsonConvert.DeserializeObject<RemoteGameConfigDto>(answer.Text)
            : throw new IOException($"{Tag} Lỗi tải config.json '{url}': {answer.Error}");
    }

    static async Task WhenAllOrLogEveryFailure(List<Task> downloads, CancellationToken cancel)
    {
        // A failed download counts as completed too, so this waits for the slowest file even when
        // another has already failed.
        await Wait.Until(() => downloads.TrueForAll(download => download.IsCompleted), cancel);
        // A cancelled task has no Exception and is not counted here; awaiting the content throws
        // its cancellation instead.
        var failures = downloads.Select(download => download.Exception?.InnerException?.Message).OfType<string>().ToList();
        foreach (var message in failures) log.Error($"1 file tải lỗi: {message}");
        if (failures.Count > 0)
            throw new IOException($"Tải nội dung lỗi ({failures.Count} file): {string.Join(" | ", failures)}");
    }

    static async Task<Sprite?> LoadSpriteAsync(string url) =>
        new(await ImageHelper.GetImageAsync(url, LargestPicture, isPriority: false, ImageHelper.ImageType.Game));

    // Each of these starts all of its downloads before it awaits any, so the caches are complete when Build returns its task.
    async Task<RemoteContentData> Build(RemoteGameConfigDto config, List<RemoteTurnDto> turnsInFile)
    {
        var intro = Clip(config.FirstIntroVideo);
        var music = Sound(config.BackgroundMusic);
        // The sort is stable, so turns with the same order keep their place in the file.
        // Task.WhenAll returns results in this order, whichever turn finishes first.
        var turns = Task.WhenAll(turnsInFile.OrderBy(turn => turn.QuestionOrder).Select(Turn));
        return new(await intro, config.PlayBackgroundMusic, await music, await turns);
    }

    async Task<TurnData> Turn(RemoteTurnDto turn)
    {
        var asked = turn.Question!;
        var content = Question(asked.Text, asked.Audio, asked.AnswerType == "image", asked.Answers);
        var background = Picture(asked.BackgroundImage);
        var (correct, wrong, end) = (Clip(turn.CorrectVideo), Clip(turn.WrongVideo), Clip(turn.EndVideo));
        // Without a timestamp the flag is false, and GetPauseAtSeconds gives null. A written 0
        // sets the flag but gives null as well, because only values above 0 count.
        var question = new QuestionData(await content)
        {
            BackgroundImage = await background,
            UseQuestionTimestamp = asked.QuestionTimestamp is not null,
            QuestionTimestamp = asked.QuestionTimestamp ?? 0,
        };
        return new(question, await correct, await wrong, await end);
    }

    /// <summary>
    /// The address is resolved but not fetched; only the pictures and sounds of its inline
    /// questions are. Being async, it puts the exception for a missing path in its task, so the
    /// other downloads still get started.
    /// </summary>
    async Task<VideoSegmentData> Clip(RemoteVideoDto? video) => video is { Url.Length: > 0 }
        ? new(ResolveUrl(video.Url, baseOrigin), await Task.WhenAll((video.InlineQuestions ?? []).Select(InlineQuestion)))
        : throw new InvalidDataException($"{Tag} A clip has no path.");

    async Task<InlineQuestionData> InlineQuestion(RemoteInlineQuestionDto asked)
    {
        // "image" and "Image" both give picture answers; another value, or none, gives text.
        var hasPictures = string.Equals(asked.AnswerType, "image", StringComparison.OrdinalIgnoreCase);
        return new(await Question(asked.Text, asked.Audio, hasPictures, asked.Answers)) { TimestampSeconds = asked.Timestamp };
    }

    async Task<QuestionContent> Question(string? text, string? audio, bool hasPictures, List<RemoteAnswerDto>? listed)
    {
        var voice = Sound(audio);
        var answers = Task.WhenAll((listed ?? []).Select(Answer));
        return new(text, await voice, hasPictures ? InlineAnswerType.Image : InlineAnswerType.Text, await answers);
    }

    async Task<AnswerData> Answer(RemoteAnswerDto answer)
    {
        var picture = Picture(answer.Image);
        var voice = Sound(answer.Audio);
        return new(answer.Text, await picture, await voice, answer.IsCorrect);
    }

    Task<Sprite?> Picture(string? path) => Once(imageCache, path, LoadSpriteAsync);

    Task<AudioClip?> Sound(string? path) =>
        Once(audioCache, path, async url => await AudioDownloadHelper.GetAudioClipAsync(url, cancel));

    /// <summary>
    /// A failed task stays in the cache, so whatever shares that file fails with it, yet the
    /// failure is logged and counted once.
    /// </summary>
    Task<T?> Once<T>(Dictionary<string, Task<T?>> cache, string? path, Func<string, Task<T?>> download) where T : class
    {
        // A missing path gives null without a cache entry, so an optional picture or sound is no
        // failure. With a known origin, "img/a.png" and "/img/a.png" resolve to the same key and
        // are fetched once.
        if (ResolveUrl(path, baseOrigin) is not { Length: > 0 } url) return Task.FromResult<T?>(null);
        return cache.TryGetValue(url, out var started) ? started : cache[url] = download(url);
    }
}
