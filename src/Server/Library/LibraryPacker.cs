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
    readonly PackedGame[] games;
    readonly CourseContent course;
    readonly VoiceLibrary voices;
    readonly ConcurrentDictionary<(string Kind, int Number), Outline> claims = [];

    public LibraryPacker(string library, SourceFolder assets, PackedGame[] games, ContentStore store, VoiceLibrary voices)
    {
        (this.library, this.assets, this.games, this.store, this.voices) = (library, assets, games, store, voices);
        pictures = new(library, assets);
        activities = new(new(library, pictures), games, store);
        course = Outline.Read(Path.Combine(library, CourseFile), ReadCourse);
    }

    public (CourseContent Main, CourseContent Challenge) Pack()
    {
        var stories = Each("stories", "story.txt", Story);
        var main = course with
        {
            Stories = stories,
            Lessons = Each("lessons", "lesson.txt", lesson => Lesson(lesson, stories)),
            Videos = Each("videos", "video.txt", Video),
            InteractiveVideos = Each("quizzes", "quiz.txt", Quiz),
            AudioBooks = Each("audiobooks", "audiobook.txt", AudioBook),
            Games = games.InParallel(game => new GameEntry(game.Id, game.Name, GameThumb(game))),
        };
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
        // First, since an author had better hear of a taken id before recording the voices.
        var common = ReadCommon(source, course.StoryLevels, (id, name) => new StoryEntry(id, name)) with
        {
            OrderBy = source.Optional("challenge") is { } place ? Claim(place, "challenge") : 0,
        };
        IStoryBundle bundle = source.Optional("film") is null
            ? new StoryBundle(source, pictures, voices)
            : new VideoStoryBundle(source, voices, store);
        var (title, kind) = (source["title"].Value, bundle.Kind);
        var story = common with
        {
            StoryInfo = new(bundle.Title.FileName, bundle.Title.Milliseconds, kind, Json.Text(bundle.Title.TimesIn(title))),
            Thumb = Cover(source, StoryCover, "story"),
            Writent = AuthorOf(source["written by"]),
            Illustrated = AuthorOf(source["drawn by"]),
            FileBundle = store.PutBundle(Stories, $"{source["id"].Number}.bundle", bundle.OutputFiles, bundle.DerivedFiles),
            Activity = activities.Pack(source),
        };
        // A new version costs every child the download, so a new cover or description alone makes none.
        return story with { Version = Fingerprint.Of(Json.Bytes(story.FileBundle), Json.Bytes(story.Activity)).Number };
    }

    int AuthorOf(Outline line) => (course.Authors.FirstOrDefault(author => author.Name == line.Value)
        ?? throw line.Unknown("author", line.Value, course.Authors.Select(author => author.Name))).Id;

    LessonEntry Lesson(Outline source, StoryEntry[] stories) =>
        ReadCommon(source, course.LessonLevels, (id, name) => new LessonEntry(id, name)) with
        {
            Thumb = Thumb(source["cover"], SquareCover, $"lesson-{source["id"].Number}", source["cover"].Optional("letters")),
            OrderBy = source["order"].Number,
            Activity = activities.Pack(source, title => SpokenStory(title, stories)),
        };

    /// <summary>A lesson has to wait for the voices of its stories too.</summary>
    StoryEntry SpokenStory(Outline title, StoryEntry[] stories)
    {
        var unspoken = voices.Unspoken.Stories.ToList();
        var story = title.Among(stories.Concat(unspoken), story => story.Name);
        if (unspoken.Contains(story))
            voices.Unspoken.Add(title, "Has not been spoken yet.", $"The story \"{title.Value}\"");
        return story;
    }

    VideoEntry Video(Outline source)
    {
        var (id, film) = (source["id"].Number, File.ReadAllBytes(source["film"].NamedFile));
        return ReadCommon(source, levels: null, (_, name) => new VideoEntry(id, name)) with
        {
            Path = Videos + store.Put(Videos, OutputFile.Of($"{id}.mp4", film)),
            Duration = WholeSeconds(source["film"]),
            Thumb = Cover(source, VideoCover, "video"),
            Subtitles = [.. Sources.Find(source.Folder, "*.srt").Select(path => new Subtitle(
                Path.GetFileNameWithoutExtension(path),
                Videos + store.Put(Videos, OutputFile.Of($"{id}-{Path.GetFileName(path)}", File.ReadAllBytes(path)))))],
        };
    }

    /// <summary>Its id is claimed among the plain videos': progress knows both kinds by their id alone.</summary>
    InteractiveVideoEntry Quiz(Outline source)
    {
        var game = Array.Find(games, each => each.Name == QuizPacker.GameName)
            ?? throw source.Unknown("game", QuizPacker.GameName, games.Select(each => each.Name));
        var (id, content) = (Claim(source["id"], nameof(VideoEntry)), new QuizPacker(source, pictures, voices, store).Pack());
        return new(id, source["title"].Value, game.Id, source["series"].Number, content)
        {
            Thumb = Cover(source, VideoCover, "quiz"),
            Order = source["order"].Number,
            DatePublish = Published(source),
        };
    }

    AudioBookEntry AudioBook(Outline source)
    {
        var sound = Voice.Read(source["sound"].NamedFile);
        return ReadCommon(source, course.AudioBookLevels, (id, name) => new AudioBookEntry(id, name)) with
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
    T ReadCommon<T>(Outline source, IEnumerable<LevelGroupEntry>? levels, Func<int, string, T> create) where T : LibraryEntry =>
        create(Claim(source["id"], typeof(T).Name), source["title"].Value) with
        {
            Description = About(source),
            Levels = levels == null ? []
                : [source["level"].Among(levels.SelectMany(group => group.Levels), level => level.Name).Id],
            Categories = [source["category"].Among(course.Categories, category => category.Name).Id],
            DatePublish = Published(source),
        };

    T[] Each<T>(string folder, string fileName, Func<Outline, T> read) where T : class
    {
        var mistakes = new Mistakes();
        var sources = Sources.Find(Path.Combine(library, folder), "*.txt").GroupBy(Path.GetDirectoryName);
        var entries = mistakes.InAll(sources, texts => voices.Unspoken.Read(
            texts.FirstOrDefault(path => Path.GetFileName(path) == fileName)
                ?? throw new SourceException(texts.First(), $"The source in this folder must be named {fileName}."),
            read));
        mistakes.Throw();
        return [.. entries.OfType<T>()];
    }

    /// <summary>The line's number, which no other line of that kind may have. Of two, the newer one has to change.</summary>
    int Claim(Outline line, string kind)
    {
        var holder = claims.GetOrAdd((kind, line.Number), line);
        if (holder == line)
            return line.Number;

        var (older, newer) = holder.IsNewerThan(line) ? (line, holder) : (holder, line);
        throw newer.Mistake($"\"{line.Key}: {line.Number}\" is taken by {older.Place}.");
    }

    string Thumb(Outline source, Vector2 size, string name, Outline? title = null) =>
        store.Put(Thumbs, (Painting.Read(source, size, pictures) with { Title = title?.Value }).ToFile(name));

    string Cover(Outline source, Vector2 size, string name) => Thumb(source["cover"], size, name, source["title"]);

    static long Published(Outline source) => DateOnly.TryParseExact(source["published"].Value, "yyyy-MM-dd", out var day)
        ? new DateTimeOffset(day, TimeOnly.MinValue, TimeSpan.Zero).ToUnixTimeSeconds()
        : throw source["published"].Mistake("A date reads like 2026-03-31.");

    static string About(Outline source) => source.Optional("about")?.Value ?? "";
}
