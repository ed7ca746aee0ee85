using System.Diagnostics;
using System.Runtime.CompilerServices;

namespace Pivran.Testing;

/// <summary>
/// A clean engine for one test: no window, an empty data folder, a fixed seed, and a clock that the test turns.
/// A test that uses it is an ordinary method, not an async one: it awaits with <see cref="Await{T}"/>.
/// </summary>
public sealed partial class Stage : IDisposable
{
    public const double FrameSeconds = 1.0 / 60;

    /// <summary>How long workers and requests may really hold the clock still before the test counts as hung.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(90);

    readonly SynchronizationContext? runnersContext = SynchronizationContext.Current;
    readonly StageClock clock = new();
    readonly List<LogEntry> log = [];
    readonly Stopwatch stoodStill = new();
    Window? window;

    public Stage(int seed = 1)
    {
        Restart();
        Folders.Persistent = DataFolder;
        UseSources();
        Chance.Seed(seed);
        Log.Written += Record;
        if (Environment.GetEnvironmentVariable("PIVRAN_WATCH") == "1") RunFrame = ShowFrame;
    }

    /// <summary>Comes after every frame.</summary>
    public event Action? Stepped;

    /// <summary>The seconds that a frame takes. Longer frames play a whole game sooner.</summary>
    public double FrameLength { get; set; } = FrameSeconds;

    /// <summary>Runs one frame of that length. A benchmark puts a window here.</summary>
    public Action<double> RunFrame { get; set; } = elapsed => FrameLoop.Step(elapsed);

    /// <summary>The persistent folder of this test, deleted with the stage.</summary>
    public string DataFolder { get; } = Directory.CreateTempSubdirectory("pivran-").FullName;

    public IReadOnlyList<LogEntry> Logged
    {
        get
        {
            lock (log) return [.. log];
        }
    }

    public IReadOnlyList<string> Errors => [.. Logged.Where(entry => entry.Level >= LogLevel.Error).Select(entry => entry.Text)];

    /// <summary>The date and time that the program sees.</summary>
    public DateTimeOffset UtcNow { get => clock.GetUtcNow(); set => clock.SetUtcNow(value); }

    /// <summary>Runs frames. While a worker job, a load or a request is under way they take no time.</summary>
    public void Step(int frames = 1)
    {
        for (var i = 0; i < frames; i++)
        {
            var elapsed = PendingWork.Any ? StandStill() : FrameLength;
            if (elapsed > 0) stoodStill.Reset();
            clock.Advance(elapsed);
            RunFrame(elapsed);
            Stepped?.Invoke();
        }
    }

    /// <summary>Runs one frame that takes that long, as on a machine that hangs for a moment.</summary>
    public void Stall(double seconds)
    {
        clock.Advance(seconds);
        FrameLoop.Step(seconds);
    }

    /// <summary>Lets that much unscaled time pass.</summary>
    public void Advance(double seconds)
    {
        var end = Clock.UnscaledTime + seconds - 1e-6;
        while (Clock.UnscaledTime < end) Step();
    }

    /// <summary>Runs frames until the condition holds, and fails if it does not within that much of the stage's time.</summary>
    public void Until(Func<bool> condition, double seconds = 60, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        var end = Clock.UnscaledTime + seconds;
        while (!condition())
        {
            if (Clock.UnscaledTime > end) Fail($"Waited {seconds} s in vain for {what}.");
            Step();
        }
    }

    /// <summary>Runs frames until the task has ended, and passes its failure on.</summary>
    public void Await(Task task, double seconds = 60, [CallerArgumentExpression(nameof(task))] string what = "")
    {
        Until(() => task.IsCompleted, seconds, what);
        task.GetAwaiter().GetResult();
    }

    /// <inheritdoc cref="Await(Task, double, string)"/>
    public T Await<T>(Task<T> task, double seconds = 60, [CallerArgumentExpression(nameof(task))] string what = "")
    {
        Await((Task)task, seconds, what);
        return task.Result;
    }

    /// <summary>As if the program were closed and started again on the same data folder.</summary>
    public void Restart()
    {
        Runtime.Reset();
        Clock.Use(clock);
        ListenToSounds();

        // As in a tiny window: the pictures that the program makes of its own screen are seen by nobody, and take long.
        Screen.PixelsPerUnit = 0.125f;
    }

    public void ExpectNoErrors()
    {
        if (Errors.Count > 0) Fail("Errors were logged.");
    }

    public void ExpectLogged(string text)
    {
        if (!Logged.Any(entry => entry.Text.Contains(text))) Fail($"Nothing in the log says \"{text}\".");
    }

    public void Dispose()
    {
        Runtime.Reset();
        window?.Dispose();
        Log.Written -= Record;
        SynchronizationContext.SetSynchronizationContext(runnersContext);
        try
        {
            Files.Delete(DataFolder);
        }
        catch (IOException)
        {
            // A worker that the test left behind is still writing there.
        }
    }

    /// <summary>For a person who watches the test: in a window, and no faster than it would really be.</summary>
    void ShowFrame(double elapsed)
    {
        var started = Stopwatch.StartNew();
        window ??= new Window("Pivran");
        window.Step(elapsed);
        if (TimeSpan.FromSeconds(elapsed) - started.Elapsed is { Ticks: > 0 } early) Thread.Sleep(early);
    }

    double StandStill()
    {
        stoodStill.Start();
        if (stoodStill.Elapsed > Patience) Fail("A worker job, a load or a request does not end.");
        MainThread.WaitForPost(TimeSpan.FromMilliseconds(2));
        return 0;
    }

    /// <summary>Tells the errors with it, and then the warnings: one of them is often the reason.</summary>
    void Fail(string why)
    {
        var log = Logged.Where(entry => entry.Level >= LogLevel.Warning).OrderByDescending(entry => entry.Level);
        Assert.Fail(string.Join('\n', [why, .. log.Select(entry => entry.Text).Distinct().Take(10)]));
    }

    void Record(LogEntry entry)
    {
        lock (log) log.Add(entry);
    }
}
