namespace Pivran.Server;

/// <summary>The files of a story that is one film: where each page lies in it, its still, and what it says.</summary>
sealed class VideoStoryBundle : IStoryBundle
{
    const int FirstWordId = 100_001;
    const string WordFolder = "story/word/";

    readonly VoiceLibrary voices;
    readonly Dictionary<string, OutputFile> files = [];
    readonly List<int> wordIds = [];

    /// <summary>The film itself is a download of its own, and goes into the store here.</summary>
    public VideoStoryBundle(Outline story, VoiceLibrary voices, ContentStore store)
    {
        this.voices = voices;
        Title = voices.Of(story["title"].Value, story["title"]);
        Add(Title.Output);
        var pages = story.AtLeastOne("page");
        var id = story["id"].Number;
        var picture = story["film"].Try(PictureTrack);
        var film = story["film"].Try(line =>
            store.Put(MediaLayout.Videos, OutputFile.Of($"story-{id}.mp4", File.ReadAllBytes(line.NamedFile))));
        Add(OutputFile.Json("activity.json", new[] { new { page = 0, file = "film.zip" } }));
        Add(OutputFile.Json("activity/film/config.json", new
        {
            data = pages.ConvertAll(Slice),
            option = new
            {
                video_url = MediaLayout.Videos + film,
                video_resolution = new { width = picture?.Width, height = picture?.Height },
                background_music = story.Optional("music") is { } music ? MediaWord(music, "audio") : 0,
            },
        }));
        foreach (var (index, page) in pages.Index())
        {
            var sentences = page.All("say").ConvertAll(sentence => new { word_id = Sentence(sentence) });
            Add(OutputFile.Json($"story/{id}_page_{index + 1}.json", new { text = sentences }));
        }
        Add(OutputFile.Json("story/word.json", new { words = wordIds }));
    }

    public Voice Title { get; }

    public int Kind => StoryInfo.Video;

    public IEnumerable<OutputFile> OutputFiles => files.Values;

    static MediaTrack PictureTrack(Outline film)
    {
        try
        {
            return Mp4Header.Read(film.NamedFile).Tracks.FirstOrDefault(track => track.Width > 0)
                ?? throw film.Mistake("The film has no pictures.");
        }
        catch (InvalidDataException)
        {
            throw film.Mistake("The film is no MP4 file.");
        }
    }

    static FrameRange Frames(Outline frames) => frames.Try(line =>
        Placing.Tokens(line) is [var from, var to] && int.TryParse(from, out var first) && int.TryParse(to, out var last)
        && first >= 0 && last > first + 1
            ? new FrameRange(first, last)
            : throw line.Mistake($"\"{line.Key}\" takes the first frame and a later last one, such as 0 120."));

    object Slice(Outline page)
    {
        var frames = Frames(page["frames"]);
        var loop = page.Optional("loop") is { } ending ? Frames(ending) : default;
        return new
        {
            start_time_frame = frames.First,
            end_time_frame = frames.Last,
            ending_loop_start_frame = loop.First,
            ending_loop_end_frame = loop.Last,
            start_frame = MediaWord(page["still"], "image"),
        };
    }

    /// <summary>The player finds a still or the music through a word that has it as its picture or sound.</summary>
    int MediaWord(Outline media, string key) => media.Try(line =>
    {
        var id = NextWordId();
        var link = $"{id}{Path.GetExtension(line.NamedFile)}";
        Add(OutputFile.Of(WordFolder + link, File.ReadAllBytes(line.NamedFile)));
        var word = new Dictionary<string, object> { ["word_id"] = id, [key] = new[] { new { id, link } } };
        Add(OutputFile.Json($"{WordFolder}{id}.json", word));
        return id;
    });

    int Sentence(Outline line)
    {
        var id = NextWordId();
        var voice = voices.Of(line.Value, line);
        var link = $"{id}.ogg";
        Add(OutputFile.Of(WordFolder + link, voice.Bytes));
        Add(OutputFile.Json($"{WordFolder}{id}.json", new
        {
            word_id = id,
            text = line.Value,
            audio = new[] { new { link, sync_data = voice.TimesIn(line.Value) } },
        }));
        return id;
    }

    int NextWordId()
    {
        wordIds.Add(FirstWordId + wordIds.Count);
        return wordIds[^1];
    }

    void Add(OutputFile file) => files[file.Name] = file;

    readonly record struct FrameRange(int First, int Last);
}
