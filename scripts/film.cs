// Shoots a film of the library with the program's own engine. scripts/needs names what it needs.
//
//   dotnet run -c Release scripts/film.cs -- library/videos/NAME            makes film.mp4 there
//   dotnet run -c Release scripts/film.cs -- library/videos/NAME STILLS     only saves a picture every two seconds, in STILLS
//
// Film.scene holds the shots, each a child of its root, and may name the library's pictures and all that is in src/Shared.
// en.srt is spoken at its times, and music.score plays beneath. screenplay.txt has lines that begin with a time in seconds:
//
//   8.0 shot Forest            dissolves to that shot
//   8.5 play Zur wave idle     an actor of the shot makes these movements, and keeps up the last
//   8.5 also Zur hold          keeps up this movement over the others: he walks and holds. Without a movement, it ends
//   9.0 show Confetti          switches an object of the shot on; "hide" switches it off
//   9.0 sound cheer            one of src/Shared/Sounds
//   9.5 say Here is Pip!       the narrator says it
//   48 end
//
// A story's screenplay has a line "page SHOT" for each page of its story.txt, which gives the page's frames. The times
// below such a line count from a quarter of a second before the page, and a bare "say" reads its next sentence. The
// sentences are lettered into the picture, and each page's still is saved. The music stays out: the reader plays it.
//
// A quiz's screenplay has a line "clip NAME" before each of its clips, which becomes NAME.mp4. Its music stays out as well.
#:project ../src/Engine/Engine.csproj
#:property PublishAot=false

using System.Diagnostics;
using System.Text.RegularExpressions;
using static Take;

const int DissolveFrames = 10;
const double FadeSeconds = 1, VoiceVolume = 0.85, MusicVolume = 0.7, SoundVolume = 0.35;

var folder = Path.GetFullPath(args.FirstOrDefault(".")).TrimEnd('/');
if (args is not [_, .. { Length: <= 1 } stills] || !folder.Contains("/library/") || !File.Exists($"{folder}/screenplay.txt"))
{
    Console.Error.WriteLine("Name the folder of the film: one in the library that has a screenplay.txt.");
    return 2;
}

var repository = folder[..folder.LastIndexOf("/library/", StringComparison.Ordinal)];
var scratch = Directory.CreateTempSubdirectory("pivran-film-").FullName;
try
{
    Run($"{repository}/scripts/needs", []);
    Runtime.Start();
    Log.Written += entry => Console.Error.WriteLine(entry.Text);
    Catalogue.Sources = Props.Of(repository, folder);
    if (Catalogue.LoadNow<SceneObject>("Film") is not { } template) return 1;

    var takes = Take.ReadAll(folder);
    Speak([.. takes.SelectMany(take => take.Lines)]);
    foreach (var take in takes)
    {
        var film = template.Copy();
        if (stills is [var stillsFolder]) Perform(take, film, (frame, _) => SaveStill(take, frame, stillsFolder));
        else Encode(take, film);
        film.DestroyNow();
    }

    return 0;
}
catch (Exception error) when (error is InvalidDataException or IOException)
{
    Console.Error.WriteLine(error.Message);
    return 1;
}
finally
{
    Directory.Delete(scratch, recursive: true);
}

void Encode(Take take, SceneObject scene)
{
    var film = $"{scratch}/{take.Name}.mp4";
    var fade = take.IsWholeFilm ? $"fade=out:st={take.Length - FadeSeconds}:d={FadeSeconds}:color=0xFFF7E3," : "";

    // Only a whole film is sought in at will. A story has its key frames a little before the places that its reader seeks.
    var keyTimes = take.Pages.SelectMany(page => new[] { page.First, page.LoopFirst }).Select(frame => Seconds(frame - LeadIn));
    string[] keyFrames = take.IsWholeFilm
        ? ["-g", $"{FramesPerSecond}"]
        : ["-g", "999", "-force_key_frames", string.Join(',', keyTimes.Prepend(0).Distinct())];
    Run("ffmpeg", [
        "-v", "error", "-y", "-f", "rawvideo", "-pix_fmt", "rgb24", "-s", $"{take.Width}x{take.Height}",
        "-r", $"{FramesPerSecond}", "-i", "-", "-i", MixSound(take), "-vf", $"{fade}scale=out_color_matrix=bt709",
        "-c:v", "libx264", "-preset", "slow", "-tune", "animation", "-crf", take.Pages is [] ? "30" : "33", .. keyFrames,
        "-pix_fmt", "yuv420p", "-colorspace", "bt709", "-color_primaries", "bt709", "-color_trc", "bt709",
        "-c:a", "aac", "-b:a", "32k", "-movflags", "+faststart", film,
    ], input => Shoot(take, scene, input));

    // Taken from the finished film, so that nothing changes when the film takes the still's place.
    foreach (var page in take.Pages)
    {
        Directory.CreateDirectory(Path.GetDirectoryName($"{scratch}/{page.Still}")!);
        Run("ffmpeg", [
            "-v", "error", "-y", "-i", film, "-vf", $"select=eq(n\\,{page.First}),format=rgb24", "-frames:v", "1",
            "-pix_fmt", "yuvj420p", "-q:v", "6", $"{scratch}/{page.Still}",
        ]);
    }

    // Only now, when all is whole, do the old ones go.
    foreach (var file in take.Pages.Select(page => page.Still).Prepend($"{take.Name}.mp4"))
        Files.Copy($"{scratch}/{file}", $"{folder}/{file}");
}

void Shoot(Take take, SceneObject film, Stream output)
{
    var (picture, before) = (new byte[take.Width * take.Height * 3], new byte[take.Width * take.Height * 3]);
    Perform(take, film, (frame, cutAt) =>
    {
        if (frame == cutAt) picture.CopyTo(before, 0);
        Expose(take, picture, before, Math.Min(1, (frame - cutAt) / (float)DissolveFrames));
        output.Write(picture);
    });
}

void SaveStill(Take take, int frame, string into)
{
    if (frame % (2 * FramesPerSecond) != FramesPerSecond) return;
    var capture = Screen.Capture(take.Width / 2);
    var name = $"{take.Name}-{frame / FramesPerSecond:000}.png";
    File.WriteAllBytes(Path.Combine(Directory.CreateDirectory(into).FullName, name), capture.EncodePng());
    capture.Destroy();
}

// Plays the screenplay, and hands on the number of each frame with that of the last dissolve.
void Perform(Take take, SceneObject film, Action<int, int> onFrame)
{
    var due = new Queue<Cue>(take.Cues.OrderBy(cue => cue.Time));
    var (shot, cutAt) = (film, -DissolveFrames);
    var caption = take.Pages is [] ? null : Catalogue.LoadNow<SceneObject>("Caption")!.Copy();
    for (var frame = 0; frame < take.Length * FramesPerSecond; frame++)
    {
        while (due.TryPeek(out var cue) && cue.Time * FramesPerSecond <= frame + 0.001)
        {
            due.Dequeue();
            try
            {
                Follow(cue, frame);
            }
            catch (InvalidDataException error)
            {
                throw cue.Mistake(error.Message);
            }
        }
        caption?.Find("Words")!.Require<Text>().Value = CaptionAt(take, frame);
        FrameLoop.Step(1.0 / FramesPerSecond);
        onFrame(frame, cutAt);
    }

    void Follow(Cue cue, int frame)
    {
        switch ((string[])[cue.Verb, .. cue.Names])
        {
            case ["shot" or "page", var name]:
                shot = Child(film, name);
                foreach (var each in film.Children) each.SetActive(each == shot);
                if (frame > 0 && cue.Verb == "shot") cutAt = frame;
                break;
            case ["play", var name, var first, .. var next]:
                var actor = Actor(name);
                actor.Play(first, loop: next is []);
                foreach (var (n, movement) in next.Index()) actor.Queue(movement, loop: n == next.Length - 1);
                break;
            case ["also", var name, var movement]:
                Actor(name).State.SetAnimation(1, movement, loop: true);
                break;
            case ["also", var name]:
                Actor(name).State.SetEmptyAnimation(1, mixDuration: 0.15f);
                break;
            case ["show" or "hide", var name]:
                Child(shot, name).SetActive(cue.Verb == "show");
                break;
            case not ["sound" or "say" or "end", ..]:
                throw new InvalidDataException("This is no line of a screenplay.");
        }
    }

    SkeletonGraphic Actor(string name) => Child(shot, name).Require<SkeletonGraphic>();
}

// The sentences of the page, each on a line, with the word that is being spoken in colour.
string CaptionAt(Take take, int frame)
{
    var page = take.Pages.Last(each => each.First - LeadIn <= frame || each == take.Pages[0]);
    return string.Join('\n', page.Sentences.Select(sentence =>
    {
        var line = take.Lines.FindLast(each => each.Text == sentence && each.Time <= Seconds(frame));
        var now = (Seconds(frame) - line?.Time) * 1000;
        return line?.Recording!.TimesIn(sentence).FirstOrDefault(word => word.S <= now && now < word.E) is { } lit
            ? $"{sentence[..lit.Ts]}<color=#EB573C>{lit.W}</color>{sentence[(lit.Te + 1)..]}"
            : sentence;
    }));
}

// Lays the middle of the screen over the last picture of the shot before.
void Expose(Take take, byte[] picture, byte[] before, float share)
{
    var capture = Screen.Capture(take.Width);
    var pixels = capture.GetPixels();
    var margin = (capture.Height - take.Height) / 2;
    capture.Destroy();
    var at = 0;
    for (var row = margin + take.Height - 1; row >= margin; row--)
        foreach (var pixel in pixels.AsSpan(row * take.Width, take.Width))
            foreach (var value in (ReadOnlySpan<float>)[pixel.R, pixel.G, pixel.B])
                picture[at] = (byte)(float.Lerp(before[at++], 255 * value, share) + 0.5f);
}

// All lines at once, since the voice takes seconds to load.
void Speak(List<SpokenLine> lines)
{
    if (lines is []) return;
    File.WriteAllLines($"{scratch}/voices.txt", lines.Select((line, n) => $"#from {line.Place}\n{n}: {line.Text}"));
    Run($"{repository}/scripts/voice", [scratch]);
    foreach (var (n, line) in lines.Index())
    {
        line.File = $"{scratch}/{n}.ogg";
        line.Recording = Recording.Of(File.ReadAllBytes(line.File));
    }
}

string MixSound(Take take)
{
    // A slower voice is hurried, so that a line ends before the next one begins.
    double[] starts = [.. take.Lines.Select(line => line.Time), take.Length];
    double Tempo(int n) => Math.Max(1, take.Lines[n].Recording!.Milliseconds / 1000.0 / (starts[n + 1] - starts[n]));

    List<Track> tracks =
    [
        .. take.Lines.Select((line, n) => new Track(line.File!, line.Time, VoiceVolume, Tempo(n))),
        .. take.Cues.Where(cue => cue.Verb == "sound")
            .Select(cue => new Track(SoundOf(cue), cue.Time, SoundVolume)),
    ];
    if (take.IsWholeFilm)
    {
        Run($"{repository}/scripts/music", [$"{folder}/music.score", scratch]);
        tracks.Add(new($"{scratch}/music.ogg", 0, MusicVolume));
    }

    // Under all of it lies silence, as long as the film. That alone, in a film without a sound, cannot be mixed.
    string[] mixed = tracks is [] ? [] : ["-m"];
    Run("sox", [
        "-V1", .. mixed, "-v", "1", $"|sox -V1 -n -r 24000 -c 1 -p trim 0 {take.Length}",
        .. tracks.SelectMany(each =>
            new[] { "-v", $"{each.Volume}", $"|sox -V1 '{each.File}' -p tempo -s {each.Tempo} rate 24000 pad {each.Time}" }),
        "-b", "16", $"{scratch}/sound.wav", "fade", "0", $"{take.Length}", $"{(take.IsWholeFilm ? FadeSeconds : 0.05)}",
    ]);
    return $"{scratch}/sound.wav";
}

string SoundOf(Cue cue)
{
    var file = $"{repository}/src/Shared/Sounds/{string.Join(' ', cue.Names)}.ogg";
    return File.Exists(file) ? file : throw cue.Mistake($"There is no \"{file}\".");
}

static SceneObject Child(SceneObject parent, string name) =>
    parent.Children.FirstOrDefault(child => child.Name == name) ?? parent.Find(name)
    ?? throw new InvalidDataException($"There is no '{name}' in '{parent.Name}'.");

static void Run(string program, string[] arguments, Action<Stream>? feed = null)
{
    using var process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardInput = true })!;
    try
    {
        using (process.StandardInput) feed?.Invoke(process.StandardInput.BaseStream);
    }
    finally
    {
        process.WaitForExit();
    }
    if (process.ExitCode != 0) throw new IOException($"{program} failed.");
}

sealed record Track(string File, double Time, double Volume, double Tempo = 1);

/// <param name="Place">The file and line in which it is written, for messages.</param>
sealed record Cue(double Time, string Verb, string[] Names, string Place)
{
    public static Cue Parse(string line, string place) =>
        line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var start, var verb, .. var names] && double.TryParse(start, out var time)
            ? new(time, verb, names, place)
            : throw new InvalidDataException($"{place}: This is no line of a screenplay.");

    public InvalidDataException Mistake(string message) => new($"{Place}: {message}");
}

sealed record SpokenLine(double Time, string Text, string Place)
{
    public string? File { get; set; }
    public Recording? Recording { get; set; }
}

/// <summary>A page of a story.txt.</summary>
sealed record StoryPage(int First, int LoopFirst, int Last, string Still, string[] Sentences)
{
    public static StoryPage Parse(string lines)
    {
        string[] Values(string key) =>
            [.. Regex.Matches(lines, $"^ +{key}: *(.+?) *$", RegexOptions.Multiline).Select(line => line.Groups[1].Value)];
        int[] Frames(string key) => [.. Values(key).SelectMany(value => value.Split(' ')).Select(int.Parse)];

        var (frames, loop) = (Frames("frames"), Frames("loop"));
        return new(frames[0], loop.FirstOrDefault(frames[0]), frames.Concat(loop).Max(), Values("still")[0], Values("say"));
    }
}

/// <summary>What becomes one file: a whole film, the film of a story, or a clip of a quiz.</summary>
sealed class Take(string name, List<Cue> cues)
{
    public const int FramesPerSecond = 24;

    /// <summary>The frames that are shot before a page's first. The player begins to decode a few frames early.</summary>
    public const int LeadIn = 6;

    public string Name => name;
    public List<Cue> Cues => cues;
    public double Length { get; } = cues.Find(cue => cue.Verb == "end")?.Time
        ?? throw new InvalidDataException($"The screenplay of {name} lacks its \"end\".");

    public bool IsWholeFilm { get; private init; }
    public StoryPage[] Pages { get; private init; } = [];

    public List<SpokenLine> Lines { get; } =
    [
        .. cues.Where(cue => cue.Verb == "say").OrderBy(cue => cue.Time)
            .Select(cue => new SpokenLine(cue.Time, string.Join(' ', cue.Names), cue.Place)),
    ];

    /// <summary>A story's film has the shape of the reader's book, and more pixels for its letters.</summary>
    public int Width => Pages is [] ? 1024 : 1280;

    public int Height => Pages is [] ? 576 : 654;

    public static double Seconds(int frames) => (double)frames / FramesPerSecond;

    public static List<Take> ReadAll(string folder)
    {
        var sections = ReadScreenplay($"{folder}/screenplay.txt");
        if (sections.FindAll(section => section.Heading == "clip") is [_, ..] clips)
            return clips.ConvertAll(clip => new Take(clip.Name, clip.Cues));
        if (sections.FindAll(section => section.Heading == "page") is [_, ..] pages) return [OfStory(folder, pages)];
        return [new Take("film", [.. sections[0].Cues, .. ReadSubtitles($"{folder}/en.srt")]) { IsWholeFilm = true }];
    }

    static IEnumerable<Cue> ReadSubtitles(string file)
    {
        var rows = File.ReadAllLines(file);
        for (var n = 0; n < rows.Length; n++)
        {
            if (rows[n].Split(" --> ") is not [var start, _]) continue;
            if (!TimeSpan.TryParse(start.Replace(',', '.'), out var time))
                throw new InvalidDataException($"{file}({n + 1}): A time reads 00:00:01,500.");
            yield return new(time.TotalSeconds, "say", [.. rows.Skip(n + 1).TakeWhile(row => row.Trim() != "")], $"{file}({n + 2})");
        }
    }

    static Take OfStory(string folder, List<Section> sections)
    {
        StoryPage[] pages = [.. File.ReadAllText($"{folder}/story.txt").Split("\npage:").Skip(1).Select(StoryPage.Parse)];
        if (pages.Length != sections.Count) throw new InvalidDataException("The screenplay needs one 'page' for each page.");

        List<Cue> cues = [new(Seconds(pages[^1].Last + LeadIn), "end", [], "")];
        foreach (var (page, section) in pages.Zip(sections))
        {
            var start = Seconds(page.First - LeadIn);
            var sentences = new Queue<string>(page.Sentences);
            cues.Add(new(start, "page", [section.Name], section.Place));
            cues.AddRange(section.Cues.Select(cue =>
                cue with { Time = start + cue.Time, Names = cue is { Verb: "say", Names: [] } ? [sentences.Dequeue()] : cue.Names }));
        }

        return new("film", cues) { Pages = pages };
    }

    /// <summary>The lines before the first heading, then those below each.</summary>
    static List<Section> ReadScreenplay(string file)
    {
        List<Section> sections = [new("", "", "", [])];
        foreach (var (index, row) in File.ReadLines(file).Index())
        {
            var place = $"{file}({index + 1})";
            if (row.Trim() is [] or ['#', ..]) continue;
            if (row.Trim().Split(' ', 2) is [("clip" or "page") and var heading, var name]) sections.Add(new(heading, name, place, []));
            else sections[^1].Cues.Add(Cue.Parse(row, place));
        }
        return sections;
    }

    sealed record Section(string Heading, string Name, string Place, List<Cue> Cues);
}

/// <summary>The film's files and the library's pictures as one folder, with the shared assets below it.</summary>
sealed class Props(Dictionary<string, string> files) : AssetStore("film", new(files.Keys))
{
    public static Props Of(string repository, string film)
    {
        static IEnumerable<string> In(string folder, string pattern) =>
            Directory.EnumerateFiles(folder, pattern, SearchOption.AllDirectories).Where(AssetKinds.IsAsset);

        var files = In($"{repository}/src/Shared", "*").ToDictionary(file => Path.GetRelativePath($"{repository}/src", file));
        // Of two files with one name the later one counts.
        string[] folders = ["words", "pictures", "backdrops"];
        foreach (var file in folders.SelectMany(each => In($"{repository}/library/{each}", "*.svg")).Concat(In(film, "*")))
            files[Path.GetFileName(file)] = file;
        files["Caption.scene"] = $"{repository}/scripts/Caption.scene";
        return new(files);
    }

    protected override byte[] Read(string path) => File.ReadAllBytes(files[path]);
}
