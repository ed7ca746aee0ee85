/*
 * Runs the one benchmark named on the command line, in a fresh temporary folder for its data. The
 * exit code is 0 if all figures kept their limits, 1 if one missed, and 2 if the name is wrong or
 * there is no display.
 */
using Pivran.Benchmarks;
using Pivran.Manager.Home.Story;

// dotnet run -c Release --project benchmarks -- NAME
Dictionary<string, Action> benchmarks = new()
{
    ["boot"] = BootBenchmark.Run,
    ["endurance"] = EnduranceBenchmark.Run,
    ["feed"] = FeedBenchmark.Run,
    ["films"] = FilmsBenchmark.Run,
    ["frames"] = FramesBenchmark.Run,
    ["games"] = GamesBenchmark.Run,
    ["home"] = HomeBenchmark.Run,
    ["idle"] = IdleBenchmark.Run,
    ["install"] = InstallBenchmark.Run,
    ["kills"] = KillTrial.Run,
    [Victim.Command] = Victim.Run,
    ["list"] = ListBenchmark.Run,
    ["lists"] = ListsBenchmark.Run,
    ["reader"] = ReaderBenchmark.Run,
    ["frame-story"] = () => AnimatedStoryBenchmark.Run(StoryType.Animation),
    ["skeletal-story"] = () => AnimatedStoryBenchmark.Run(StoryType.AnimationSpine),
    ["video-story"] = VideoStoryBenchmark.Run,
    ["map"] = MapBenchmark.Run,
    ["sound"] = SoundBenchmark.Run,
    ["search"] = SearchBenchmark.Run,
    ["scoring"] = () => ScoringBenchmark.Run("test-voices"),
    ["scoring-tuning"] = () => ScoringBenchmark.Run("tuning-voices"),
};

// Checked before the runtime starts and the folder is made, so a wrong name leaves nothing to
// clean up.
if (args is not [var name] || !benchmarks.TryGetValue(name, out var run))
{
    Console.Error.WriteLine($"Name one benchmark: {string.Join(", ", benchmarks.Keys)}.");
    return 2;
}

Runtime.Start();
Folders.Persistent = Directory.CreateTempSubdirectory("pivran-").FullName;
Log.Written += entry =>
{
    if (entry.Level >= LogLevel.Error) Console.Error.WriteLine(entry.Text);
};

try
{
    run();
    return Figure.AnyMissed ? 1 : 0;
}
catch (DisplayException failure)
{
    Console.Error.WriteLine($"{failure.Message} On a machine without one, put xvfb-run -a before the command.");
    return 2;
}
finally
{
    // Deletes the folder that is current at the end, so a benchmark that switches folders must set
    // the first one back. Victim leaves through Environment.Exit, which skips this block, and its
    // folder stays.
    Files.Delete(Folders.Persistent);
}
