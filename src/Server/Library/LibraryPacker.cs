using static Pivran.Server.MediaLayout;

namespace Pivran.Server;

/// <summary>Reads the sources that library/README.md describes, shelves their files, and gives the two courses.</summary>
sealed class LibraryPacker
{
    static readonly Vector2 StoryCover = new(600, 800), VideoCover = new(800, 450), SquareCover = new(600, 600);
    static readonly Vector2 Badge = new(256, 256);

    readonly string library;
    readonly Shelf shelf;
    readonly PictureBox pictures;
    readonly ActivityPacker activities;
    readonly CourseContent frame;

    public LibraryPacker(string library, SourceFolder cast, Shelf shelf)
    {
        (this.library, this.shelf) = (library, shelf);
        pictures = new(library, cast);
        activities = new(new(library, shelf), shelf);
        frame = Outline.Read(Path.Combine(library, "course.txt"), Frame);
    }

    public (CourseContent Main, CourseContent Challenge) Pack()
    {
        var stories = Each("stories", "story.txt", Story);
        var main = frame with
        {
            Stories = stories,
            Lessons = Each("lessons", "lesson.txt", lesson => Lesson(lesson, stories)),
            Videos = Each("videos", "video.txt", Video),
            AudioBooks = Each("audiobooks", "audiobook.txt", AudioBook),
        };
        var challenge = stories.Where(story => story.OrderBy > 0).OrderBy(story => story.OrderBy);
        return (main, new(CourseContent.ReadingChallenge) { Stories = [.. challenge] });
    }

    /// <summary>The pictures that stand for games in a list of activities, by the game's id.</summary>
    public ILookup<int, string> GameThumbs() => Sources.Find(library, "games.txt")
        .SelectMany(file => Outline.Read(file, games =>
            games.All("game").InParallel(game => (game.Number, Thumb: Thumb(game, SquareCover, "game")))))
        .ToLookup(game => game.Number, game => game.Thumb);

    CourseContent Frame(Outline course) => new()
    {
        Categories = course.All("category").Index().InParallel(each =>
            new CategoryEntry(each.Item["id"].Number, each.Item.Value, Thumb(each.Item, Badge, "category"), each.Index + 1)),
        Authors = course.All("author").ConvertAll(author => new AuthorEntry(author["id"].Number, author.Value)),
        StoryLevels = Levels(course.All("story levels")),
        LessonLevels = Levels(course.All("lesson levels")),
        AudioBookLevels = Levels(course.All("audio book levels")),
    };

    static List<LevelGroupEntry> Levels(List<Outline> groups)
    {
        var order = 0;
        return [.. groups.Select((group, index) => new LevelGroupEntry(index + 1, group.Value,
            [.. group.All("level").Select(level =>
            new LevelEntry(level["id"].Number, level.Value, ++order, About(level)) { Version = 1 })]))];
    }

    StoryEntry Story(Outline source)
    {
        var bundle = new StoryBundle(source, pictures);
        var (title, kind) = (source["title"].Value, bundle.HasIcons ? StoryInfo.Icon : StoryInfo.Static);
        var story = Shelved(source, frame.StoryLevels, (id, name) => new StoryEntry(id, name)) with
        {
            StoryInfo = new(bundle.Title.FileName, bundle.Title.Milliseconds, kind, Json.Text(bundle.Title.TimesIn(title))),
            Thumb = Cover(source, StoryCover, "story"),
            Writent = source["written by"].Among(frame.Authors, author => author.Name).Id,
            Illustrated = source["drawn by"].Among(frame.Authors, author => author.Name).Id,
            FileBundle = shelf.PutBundle(Stories, $"{source["id"].Number}.bundle", bundle.Pieces),
            OrderBy = source.Optional("challenge")?.Number ?? 0,
            Activity = activities.Pack(source),
        };
        // A new version costs every child the download, so a new cover or description alone makes none.
        return story with { Version = Fingerprint.Of(Json.Bytes(story.FileBundle), Json.Bytes(story.Activity)).Number };
    }

    LessonEntry Lesson(Outline source, StoryEntry[] stories) =>
        Shelved(source, frame.LessonLevels, (id, name) => new LessonEntry(id, name)) with
        {
            Thumb = Thumb(source["cover"], SquareCover, "lesson"),
            OrderBy = source["order"].Number,
            Activity = activities.Pack(source, title => title.Among(stories, story => story.Name)),
        };

    VideoEntry Video(Outline source)
    {
        var (id, film) = (source["id"].Number, File.ReadAllBytes(source["film"].NamedFile));
        return Shelved(source, levels: null, (_, name) => new VideoEntry(id, name)) with
        {
            Path = Videos + shelf.Put(Videos, Piece.Of($"{id}.mp4", film)),
            Duration = Film.Seconds(film) ?? throw source["film"].Mistake("The film is no MP4 file."),
            Thumb = Cover(source, VideoCover, "video"),
            Subtitles = [.. Sources.Find(source.Folder, "*.srt").Select(path => new Subtitle(
                Path.GetFileNameWithoutExtension(path),
                Videos + shelf.Put(Videos, Piece.Of($"{id}-{Path.GetFileName(path)}", File.ReadAllBytes(path)))))],
        };
    }

    AudioBookEntry AudioBook(Outline source)
    {
        var sound = Voice.Read(source["sound"].NamedFile);
        return Shelved(source, frame.AudioBookLevels, (id, name) => new AudioBookEntry(id, name)) with
        {
            File = shelf.Put(Audio, Piece.Of($"{source["id"].Number}.ogg", sound.Bytes)),
            Duration = sound.Milliseconds,
            Size = $"{sound.Bytes.Length}",
            ThumbImage = Cover(source, SquareCover, "audiobook"),
            Content = source.All("say") is [_, ..] lines ? string.Join('\n', lines.Select(line => line.Value)) : sound.Text,
        };
    }

    /// <summary>The keys that stories, lessons, videos and audio books have in common.</summary>
    T Shelved<T>(Outline source, IEnumerable<LevelGroupEntry>? levels, Func<int, string, T> create) where T : ShelfEntry =>
        create(source["id"].Number, source["title"].Value) with
        {
            Description = About(source),
            Levels = levels == null ? []
                : [source["level"].Among(levels.SelectMany(group => group.Levels), level => level.Name).Id],
            Categories = [source["category"].Among(frame.Categories, category => category.Name).Id],
            DatePublish = DateOnly.TryParseExact(source["published"].Value, "yyyy-MM-dd", out var day)
                ? new DateTimeOffset(day, TimeOnly.MinValue, TimeSpan.Zero).ToUnixTimeSeconds()
                : throw source["published"].Mistake("A date reads like 2026-03-31."),
        };

    T[] Each<T>(string folder, string fileName, Func<Outline, T> read) where T : CourseEntry
    {
        var files = Sources.Find(Path.Combine(library, folder), fileName);
        var entries = files.InParallel(file => Outline.Read(file, read));
        var filesById = entries.Zip(files).GroupBy(each => each.First.Id, each => each.Second);
        if (filesById.FirstOrDefault(same => same.Count() > 1) is { } twins)
            throw new SourceException(twins.Last(), $"The id {twins.Key} is taken by {twins.First()}.");
        return entries;
    }

    string Thumb(Outline source, Vector2 size, string name) =>
        shelf.Put(Thumbs, Painting.Read(source, size, pictures).AsPiece(name));

    string Cover(Outline source, Vector2 size, string name) =>
        shelf.Put(Thumbs, (Painting.Read(source["cover"], size, pictures) with { Title = source["title"].Value }).AsPiece(name));

    static string About(Outline source) => source.Optional("about")?.Value ?? "";
}
