// Shoots a film of the library with the program's own engine. Needs ffmpeg, and what scripts/voice and scripts/music need.
//
//   dotnet run -c Release scripts/film.cs -- library/videos/NAME            makes film.mp4 there
//   dotnet run -c Release scripts/film.cs -- library/videos/NAME STILLS     only saves a picture every two seconds, in STILLS
//
// Film.scene holds the shots, each a child of its root, and may name the library's pictures and all that is in src/Shared.
// en.srt is spoken at its times, and music.score plays beneath. screenplay.txt has lines that begin with a time in seconds:
//
//   8.0 shot Forest            dissolves to that shot
//   8.5 play Zur wave idle     an actor of the shot makes these movements, and keeps up the last
//   9.0 show Confetti          switches an object of the shot on
//   9.0 sound cheer            one of src/Shared/Sounds
//   48 end
#:project ../src/Engine/Engine.csproj
#:property PublishAot=false

using System.Diagnostics;
using System.Text.RegularExpressions;

const int Width = 1024, Height = 576, FramesPerSecond = 24, DissolveFrames = 10;
const double FadeSeconds = 1, MusicVolume = 0.7, SoundVolume = 0.35;

if (args is not [var given, .. { Length: <= 1 } stills])
{
    Console.Error.WriteLine("Name the folder of the film.");
    return 2;
}

var folder = Path.GetFullPath(given).TrimEnd('/');
var repository = Path.GetFullPath(Path.Combine(folder, "../../.."));
var scratch = Directory.CreateTempSubdirectory("pivran-film-").FullName;
var cues = File.ReadLines($"{folder}/screenplay.txt").Where(line => line.Length > 0 && line[0] != '#').Select(Cue.Parse).ToList();
var length = cues.Single(cue => cue.Verb == "end").Time;
try
{
    Runtime.Start();
    Log.Written += entry => Console.Error.WriteLine(entry.Text);
    Catalogue.Sources = Props.Of(repository, folder);
    if (Catalogue.LoadNow<SceneObject>("Film") is not { } template) return 1;

    if (stills is [var stillsFolder])
    {
        Perform(template.Copy(), (frame, _) => SaveStill(frame, stillsFolder));
        return 0;
    }

    Run("ffmpeg", [
        "-v", "error", "-y", "-f", "rawvideo", "-pix_fmt", "rgb24", "-s", $"{Width}x{Height}", "-r", $"{FramesPerSecond}",
        "-i", "-", "-i", MixSound(),
        "-vf", $"fade=out:st={length - FadeSeconds}:d={FadeSeconds}:color=0xFFF7E3,scale=out_color_matrix=bt709",
        "-c:v", "libx264", "-preset", "slow", "-tune", "animation", "-crf", "30", "-g", $"{FramesPerSecond}",
        "-pix_fmt", "yuv420p", "-colorspace", "bt709", "-color_primaries", "bt709", "-color_trc", "bt709",
        "-c:a", "aac", "-b:a", "32k", "-movflags", "+faststart", $"{folder}/film.mp4",
    ], input => Shoot(template.Copy(), input));
    return 0;
}
finally
{
    Directory.Delete(scratch, recursive: true);
}

void Shoot(SceneObject film, Stream output)
{
    var (picture, before) = (new byte[Width * Height * 3], new byte[Width * Height * 3]);
    Perform(film, (frame, cutAt) =>
    {
        if (frame == cutAt) picture.CopyTo(before, 0);
        Expose(picture, before, Math.Min(1, (frame - cutAt) / (float)DissolveFrames));
        output.Write(picture);
    });
}

void SaveStill(int frame, string into)
{
    if (frame % (2 * FramesPerSecond) != FramesPerSecond) return;
    var capture = Screen.Capture(Width / 2);
    File.WriteAllBytes($"{Directory.CreateDirectory(into).FullName}/{frame / FramesPerSecond:000}.png", capture.EncodePng());
    capture.Destroy();
}

// Plays the screenplay, and hands on the number of each frame with that of the last cut.
void Perform(SceneObject film, Action<int, int> onFrame)
{
    var due = new Queue<Cue>(cues.OrderBy(cue => cue.Time));
    var (shot, cutAt) = (film, -DissolveFrames);
    for (var frame = 0; frame < length * FramesPerSecond; frame++)
    {
        while (due.TryPeek(out var cue) && cue.Time * FramesPerSecond <= frame)
        {
            switch (due.Dequeue().Verb)
            {
                case "shot":
                    shot = Child(film, cue.Names[0]);
                    foreach (var each in film.Children) each.SetActive(each == shot);
                    if (frame > 0) cutAt = frame;
                    break;
                case "play":
                    var actor = Child(shot, cue.Names[0]).Get<SkeletonGraphic>()!;
                    actor.Play(cue.Names[1], loop: cue.Names.Length == 2);
                    for (var i = 2; i < cue.Names.Length; i++) actor.Queue(cue.Names[i], loop: i == cue.Names.Length - 1);
                    break;
                case "show":
                    Child(shot, cue.Names[0]).SetActive(true);
                    break;
                case not ("sound" or "end"):
                    throw new InvalidDataException($"The screenplay cannot '{cue.Verb}'.");
            }
        }
        FrameLoop.Step(1.0 / FramesPerSecond);
        onFrame(frame, cutAt);
    }
}

// Lays the screen over the last picture of the shot before.
void Expose(byte[] picture, byte[] before, float share)
{
    var capture = Screen.Capture(Width);
    var pixels = capture.GetPixels();
    capture.Destroy();
    var at = 0;
    for (var row = Height - 1; row >= 0; row--)
        foreach (var pixel in pixels.AsSpan(row * Width, Width))
            foreach (var value in (ReadOnlySpan<float>)[pixel.R, pixel.G, pixel.B])
                picture[at] = (byte)(float.Lerp(before[at++], 255 * value, share) + 0.5f);
}

string MixSound()
{
    var lines = Regex.Matches(File.ReadAllText($"{folder}/en.srt"), @"^(\S+) --> .*\n(.+)", RegexOptions.Multiline);
    File.WriteAllLines($"{scratch}/voices.txt", lines.Select((line, n) => $"{n}: {line.Groups[2]}"));
    File.Copy($"{folder}/music.score", $"{scratch}/music.score");
    Run($"{repository}/scripts/voice", [scratch]);
    Run($"{repository}/scripts/music", [$"{scratch}/music.score"]);

    // A slower voice is hurried, so that a line ends before the next one begins.
    double[] starts = [.. lines.Select(line => TimeSpan.Parse(line.Groups[1].Value.Replace(',', '.')).TotalSeconds), length];
    double Tempo(int n) =>
        Math.Max(1, Recording.Of(File.ReadAllBytes($"{scratch}/{n}.ogg")).Milliseconds / 1000.0 / (starts[n + 1] - starts[n]));

    Track[] tracks =
    [
        new($"{scratch}/music.ogg", 0, MusicVolume),
        .. lines.Select((_, n) => new Track($"{scratch}/{n}.ogg", starts[n], Volume: 1, Tempo(n))),
        .. cues.Where(cue => cue.Verb == "sound")
            .Select(cue => new Track($"{repository}/src/Shared/Sounds/{cue.Names[0]}.ogg", cue.Time, SoundVolume)),
    ];
    Run("sox", [
        "-V1", "-m",
        .. tracks.SelectMany(each =>
            new[] { "-v", $"{each.Volume}", $"|sox -V1 '{each.File}' -p tempo -s {each.Tempo} rate 24000 pad {each.Time}" }),
        "-b", "16", $"{scratch}/sound.wav", "pad", "0", $"{length}", "fade", "0", $"{length}", $"{FadeSeconds}",
    ]);
    return $"{scratch}/sound.wav";
}

static SceneObject Child(SceneObject parent, string name) =>
    parent.Children.FirstOrDefault(child => child.Name == name)
    ?? throw new InvalidDataException($"There is no '{name}' in '{parent.Name}'.");

static void Run(string program, string[] arguments, Action<Stream>? feed = null)
{
    using var process = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardInput = true })!;
    using (process.StandardInput) feed?.Invoke(process.StandardInput.BaseStream);
    process.WaitForExit();
    if (process.ExitCode != 0) throw new IOException($"{program} failed.");
}

sealed record Track(string File, double Time, double Volume, double Tempo = 1);

sealed record Cue(double Time, string Verb, string[] Names)
{
    public static Cue Parse(string line) =>
        line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var time, var verb, .. var names]
            ? new(double.Parse(time), verb, names)
            : throw new InvalidDataException($"This is no line of a screenplay: {line}");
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
        return new(files);
    }

    protected override byte[] Read(string path) => File.ReadAllBytes(files[path]);
}
