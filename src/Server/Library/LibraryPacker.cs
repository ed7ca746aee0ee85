using System.Collections.Concurrent;
using static Pivran.Server.MediaLayout;

namespace Pivran.Server;

/// <summary>Reads the sources that library/README.md describes, stores their files, and gives the two courses.</summary>
sealed class LibraryPacker
{
    public const string CourseFile = "course.txt", ThumbnailFile = "thumbnail.txt";

    static readonly Vector2 StoryCover = new(600, 800), VideoCover = new(800, 450), SquareCover = new(600, 600);
    static readonly Vector2 Badge = new(256, 256);

    readonly string library;
    readonly SourceFolder assets;
    readonly ContentStore store;
    readonly PictureLibrary pictures;
    readonly ActivityPacker activities;
    readonly Lazy<PackedGame[]> games;
    readonly Lazy<CourseContent> course;
    readonly VoiceLibrary voices;
    readonly ConcurrentDictionary<(string Kind, int Number), Outline> claims = [];
    readonly Mistakes mistakes = new();

    /// <summary>Also those with mistakes. They lack the files.</summary>
    readonly ConcurrentBag<StoryEntry> begunStories = [];

    /// <param name="games">Throws the mistakes in their entries at each use.</param>
    public LibraryPacker(string library, SourceFolder assets, Lazy<PackedGame[]> games, ContentStore store, VoiceLibrary voices)
    {
        this.library = library;
        this.assets = assets;
        this.games = games;
        this.store = store;
        this.voices = voices;
        pictures = new(library, assets);
        activities = new(new(library, pictures), games, store);
        course = new(() => Outline.Read(Path.Combine(library, CourseFile), ReadCourse));
    }

    public (CourseContent Main, CourseContent Challenge) Pack()
    {
        var stories = Each("stories", "story.txt", Story);
        var main = (mistakes.Try(() => course.Value) ?? new()) with
        {
            Stories = stories,
            Lessons = Each("lessons", "lesson.txt", lesson => Lesson(lesson, stories)),
            Videos = Each("videos", "video.txt", Video),
            InteractiveVideos = Each("quizzes", "quiz.txt", Quiz),
            AudioBooks = Each("audiobooks", "audiobook.txt", AudioBook),
            Games = mistakes.Try(() =>
                Mistakes.InAll(games.Value, game => new GameEntry(game.Id, game.Name, GameThumb(game)))) ?? [],
        };
        mistakes.Throw();

        var challenge = stories.Where(story => story.OrderBy > 0).OrderBy(story => story.OrderBy);
        return (main, new(CourseContent.ReadingChallenge) { Stories = [.. challenge] });
    }

    /// <summary>The picture that stands for a game in a list of activities.</summary>
    string GameThumb(PackedGame game) => Path.Combine(assets.Root, game.Folder, ThumbnailFile) is var file && File.Exists(file)
        ? Outline.Read(file, source => Thumb(source, SquareCover, $"game-{game.Id}"))
        : "";

    CourseContent ReadCourse(Outline source) => new()
    {
        Categories = source.All("category").Index().InParallel(each => new CategoryEntry(
            Claim(each.Item["id"], "category"), each.Item.Value, Thumb(each.Item, Badge, "category"), each.Index + 1)),
        Authors = source.All("author").ConvertAll(author => new AuthorEntry(Claim(author["id"], "author"), author.Value)),
        StoryLevels = Levels(source, "story levels"),
        LessonLevels = Levels(source, "lesson levels"),
        AudioBookLevels = Levels(source, "audio book levels"),
    };

    List<LevelGroupEntry> Levels(Outline source, string kind)
    {
        var order = 0;
        return [.. source.All(kind).Select((group, index) => new LevelGroupEntry(index + 1, group.Value,
            [.. group.All("level").Select(level =>
                new LevelEntry(Claim(level["id"], kind), level.Value, ++order, About(level)) { Version = 1 })]))];
    }

    StoryEntry Story(Outline source)
    {
        var common = ReadCommon(source, content => content.StoryLevels, (id, name) => new StoryEntry(id, name)) with
        {
            OrderBy = source.Optional("challenge") is { } place ? Claim(place, "challenge") : 0,
        };
        begunStories.Add(common);
        var story = common with
        {
            Thumb = Cover(source, StoryCover, "story"),
            Writent = AuthorOf(source["written by"]),
            Illustrated = AuthorOf(source["drawn by"]),
            Activity = activities.Pack(source),
        };
        IStoryBundle bundle = source.Optional("film") is null
            ? new StoryBundle(source, pictures, voices)
            : new VideoStoryBundle(source, voices, store);
        var title = source["title"].Value;
        var kind = bundle.Kind;
        story = story with
        {
            StoryInfo = new(bundle.Title.FileName, bundle.Title.Milliseconds, kind, Json.Text(bundle.Title.TimesIn(title))),
            FileBundle = store.PutBundle(Stories, $"{source["id"].Number}.bundle", bundle.OutputFiles, bundle.DerivedFiles),
        };
        // A new version costs every child the download, so a new cover or description alone makes none.
        return story with { Version = Fingerprint.Of(Json.Bytes(story.FileBundle), Json.Bytes(story.Activity)).Number };
    }

    int AuthorOf(Outline name) => name.Try(line => (course.Value.Authors.FirstOrDefault(author => author.Name == line.Value)
        ?? throw line.Unknown("author", line.Value, course.Value.Authors.Select(author => author.Name))).Id);

    LessonEntry Lesson(Outline source, StoryEntry[] stories) =>
        ReadCommon(source, content => content.LessonLevels, (id, name) => new LessonEntry(id, name)) with
        {
            Thumb = Thumb(source["cover"], SquareCover, $"lesson-{source["id"].Number}", source["cover"].Optional("letters")),
            OrderBy = Claim(source["order"], $"lesson of level {source["level"].Value}"),
            Activity = activities.Pack(source, title => SpokenStory(title, stories)),
        };

    /// <summary>A lesson has to wait for the voices of its stories too.</summary>
    StoryEntry SpokenStory(Outline title, StoryEntry[] stories)
    {
        var unspoken = voices.Unspoken.Stories.ToList();

        // A story with mistakes is no unknown one, and it may be the title that it lacks.
        var story = title.Among(
            [.. stories, .. unspoken, .. begunStories], story => story.Name == "" ? title.Value : story.Name);
        if (unspoken.Contains(story))
            voices.Unspoken.Add(title, "Has not been spoken yet.", $"The story \"{title.Value}\"");
        return story;
    }

    VideoEntry Video(Outline source)
    {
        var id = source["id"].Number;
        var film = source["film"];
        return ReadCommon(source, levels: null, (_, name) => new VideoEntry(id, name)) with
        {
            Path = Videos + film.Try(line => store.Put(Videos, OutputFile.Of($"{id}.mp4", File.ReadAllBytes(line.NamedFile)))),
            Duration = film.Try(WholeSeconds),
            Thumb = Cover(source, VideoCover, "video"),
            Subtitles = [.. Sources.Find(source.Folder, "*.srt").Select(path => new Subtitle(
                Path.GetFileNameWithoutExtension(path),
                Videos + store.Put(Videos, OutputFile.Of($"{id}-{Path.GetFileName(path)}", File.ReadAllBytes(path)))))],
        };
    }

    /// <summary>Its id is claimed among the plain videos': progress knows both kinds by their id alone.</summary>
    InteractiveVideoEntry Quiz(Outline source)
    {
        var game = Array.Find(games.Value, each => each.Name == QuizPacker.GameName)
            ?? throw source.Unknown("game", QuizPacker.GameName, games.Value.Select(each => each.Name));
        var id = Claim(source["id"], nameof(VideoEntry));
        var content = new QuizPacker(source, pictures, voices, store).Pack();
        return new(id, source["title"].Value, game.Id, source["series"].Number, content)
        {
            Thumb = Cover(source, VideoCover, "quiz"),
            Order = source["order"].Number,
            DatePublish = Published(source),
        };
    }

    AudioBookEntry AudioBook(Outline source)
    {
        var sound = source["sound"].Try(line => Voice.Read(line.NamedFile)) ?? Voice.Missing("");
        return ReadCommon(source, content => content.AudioBookLevels, (id, name) => new AudioBookEntry(id, name)) with
        {
            File = store.Put(Audio, OutputFile.Of($"{source["id"].Number}.ogg", sound.Bytes)),
            Duration = sound.Milliseconds,
            Size = $"{sound.Bytes.Length}",
            ThumbImage = Cover(source, SquareCover, "audiobook"),
            Content = source.All("say") is [_, ..] lines ? string.Join('\n', lines.Select(line => line.Value)) : sound.Text,
        };
    }

    /// <summary>Rounded down: a film counts as watched once its player has reached this length.</summary>
    static int WholeSeconds(Outline film)
    {
        try
        {
            return (int)Mp4Header.Read(film.NamedFile).Seconds;
        }
        catch (InvalidDataException)
        {
            throw film.Mistake("The film is no MP4 file.");
        }
    }

    /// <summary>The keys that stories, lessons, videos and audio books have in common.</summary>
    T ReadCommon<T>(Outline source, Func<CourseContent, IEnumerable<LevelGroupEntry>>? levels, Func<int, string, T> create)
        where T : LibraryEntry =>
        create(Claim(source["id"], typeof(T).Name), source["title"].Value) with
        {
            Description = About(source),
            Levels = levels == null ? [] : [source["level"].Try(line =>
                line.Among(levels(course.Value).SelectMany(group => group.Levels), level => level.Name).Id)],
            Categories = [source["category"].Try(line => line.Among(course.Value.Categories, category => category.Name).Id)],
            DatePublish = Published(source),
        };

    T[] Each<T>(string folder, string fileName, Func<Outline, T> read) where T : class
    {
        var sources = Sources.Find(Path.Combine(library, folder), "*.txt").GroupBy(Path.GetDirectoryName);
        var entries = sources.InParallel(texts => mistakes.Try(() => voices.Unspoken.Read(
            texts.FirstOrDefault(path => Path.GetFileName(path) == fileName)
                ?? throw new SourceException(texts.First(), $"The source in this folder must be named {fileName}."),
            read)));
        return [.. entries.OfType<T>()];
    }

    /// <summary>The line's number. No other line of that kind may have it: of two, the newer one has to change.</summary>
    int Claim(Outline line, string kind)
    {
        var number = line.Number;
        if (number == 0 || claims.GetOrAdd((kind, number), line) is var holder && holder == line)
            return number;

        var (older, newer) = holder.IsNewerThan(line) ? (line, holder) : (holder, line);
        line.Report(newer.Mistake($"\"{line.Key}: {number}\" is taken by {older.Place}."));
        return number;
    }

    string Thumb(Outline picture, Vector2 size, string name, Outline? title = null) => picture.Try(source =>
        store.Put(Thumbs, (Painting.Read(source, size, pictures) with { Title = title?.Value }).ToFile(name))) ?? "";

    string Cover(Outline source, Vector2 size, string name) => Thumb(source["cover"], size, name, source["title"]);

    static long Published(Outline source) => source["published"].Try(line =>
        DateOnly.TryParseExact(line.Value, "yyyy-MM-dd", out var day)
            ? new DateTimeOffset(day, TimeOnly.MinValue, TimeSpan.Zero).ToUnixTimeSeconds()
            : throw line.Mistake("A date reads like 2026-03-31."));

    static string About(Outline source) => source.Optional("about")?.Value ?? "";
}
