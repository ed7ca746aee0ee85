using System.Collections.Concurrent;
using System.Diagnostics;
using Pivran.Testing;
using SDL;

namespace Pivran.Benchmarks;

/// <summary>The video player in a real window, with three minutes of H.264 with B-frames and AAC at 1280 x 720.</summary>
static class FilmsBenchmark
{
    const int Seconds = 180, Rate = NumberedFilm.Rate, LastFrame = Seconds * Rate - 1;
    const double FrameSeconds = 1.0 / 60;

    public static void Run()
    {
        var film = NumberedFilm.Make(
            Path.Combine(Folders.Persistent, "film.mp4"), Seconds, width: 1280, "-preset", "veryfast", "-crf", "26");
        using var window = new Window("Films");
        using var speakers = OpenSpeakers();
        var canvas = new SceneObject("Films").Add<Canvas>().Owner;
        var player = Open(film, canvas, window, Screen.Size);

        MeasureSeeks(player);
        MeasureSound(player, window);
        MeasureTwoPlayers([player, Open(film, canvas, window, Screen.Size / 2)], window);
    }

    /// <summary>Where there are none, a silent device takes sound from a thread of its own and at its own pace, as a real one does.</summary>
    static Speakers OpenSpeakers()
    {
        var speakers = Speakers.Open();
        if (Mixer.IsRunning) return speakers;
        speakers.Dispose();
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy");
        return Speakers.Open();
    }

    static VideoPlayer Open(string film, SceneObject canvas, Window window, Vector2 size)
    {
        var owner = new SceneObject("Player", canvas) { Size = size };
        var player = owner.Add<VideoPlayer>();
        owner.Add(new VideoDisplay { Player = player });
        player.OpenFile(film);
        RunUntil(() => player.Texture is not null, window.Step);
        return player;
    }

    /// <summary>Nothing is drawn meanwhile, so that the main thread's time is the player's alone.</summary>
    static void MeasureSeeks(VideoPlayer player)
    {
        int[] frames = [LastFrame, 0, LastFrame - 1, 1, 29, 30, 31, 2699, 2700, 2701, 4514, 5369, 5370];
        var (wrong, slowest, longestCall) = (0, 0.0, 0.0);
        foreach (var frame in frames)
        {
            var watch = Stopwatch.StartNew();
            Timed(() => player.SeekToFrame(frame));
            RunUntil(() => !player.IsSeeking, elapsed => Timed(() => FrameLoop.Step(elapsed)));
            slowest = Math.Max(slowest, watch.Elapsed.TotalSeconds);
            if (NumberedFilm.NumberOn(player.Texture!) != frame) wrong++;
        }

        Figure.Report($"Of {frames.Length} seeks, those that show a wrong frame", wrong, 0, "");
        Figure.Report("The slowest seek", slowest, 0.5, "s");
        Figure.Report("The main thread's longest call or frame meanwhile", longestCall, 16, "ms");

        void Timed(Action call) => longestCall = Math.Max(longestCall, Figure.Within(1, runs: 1, call));
    }

    /// <summary>Compares the moment at which the device takes each second's beep with that at which its picture is drawn.</summary>
    static void MeasureSound(VideoPlayer player, Window window)
    {
        var finder = new BeepFinder();
        ConcurrentQueue<double> beeps = [];
        List<double> pictures = [];
        var listener = player.Owner.Add<AudioListener>();
        listener.Heard += stereo =>
        {
            if (finder.Find(stereo) is { } offset) beeps.Enqueue(Clock.RealTime + offset);
        };

        player.Seek(0);
        player.Play();
        RunUntil(() => player.IsFinished, elapsed =>
        {
            window.Step(elapsed);
            var framesIntoSecond = NumberedFilm.NumberOn(player.Texture!) - pictures.Count * Rate;
            if (framesIntoSecond >= 0 && !player.IsSeeking) pictures.Add(Clock.RealTime - (double)framesIntoSecond / Rate);
        });
        listener.Remove();

        var gaps = beeps.Zip(pictures, (beep, picture) => 1000 * Math.Abs(picture - beep)).Order().ToList();
        Figure.ReportAtLeast("Beeps heard in three minutes", gaps.Count, Seconds, "");
        Figure.Report("Between sound and picture: half of them within", gaps[gaps.Count / 2], 50, "ms");
        Figure.Report("Between sound and picture: all within", gaps[^1], 50, "ms");
    }

    static void MeasureTwoPlayers(VideoPlayer[] players, Window window)
    {
        const int MeasuredSeconds = 20;
        foreach (var player in players) player.Play();
        RunUntil(() => players.All(player => player.Time > 1), window.Step);

        var shown = players.ToDictionary(player => player, _ => new HashSet<int>());
        var end = Clock.RealTime + MeasuredSeconds;
        RunUntil(() => Clock.RealTime >= end, elapsed =>
        {
            window.Step(elapsed);
            foreach (var player in players) shown[player].Add(NumberedFilm.NumberOn(player.Texture!));
        });
        var rate = shown.Values.Min(frames => frames.Count) / (double)MeasuredSeconds;
        Figure.ReportAtLeast("Two players: different pictures drawn by the slower", Math.Round(rate), Rate, "1/s");
    }

    static void RunUntil(Func<bool> isOver, Action<double> step)
    {
        for (var last = Clock.RealTime; !isOver();)
        {
            var now = Clock.RealTime;
            step(now - last);
            last = now;
            if (World.FindAll<VideoPlayer>().Find(player => !player.HasControl) is { } failed)
                throw new InvalidOperationException($"The film has failed: {failed.Error}.");
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, now + FrameSeconds - Clock.RealTime)));
        }
    }
}
