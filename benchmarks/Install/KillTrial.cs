using System.Diagnostics;
using System.Text.Json;
using Pivran.Data;

namespace Pivran.Benchmarks;

/// <summary>Kills one <see cref="Victim"/> after another on the same data folder, and examines what each has left.</summary>
sealed class KillTrial(Publisher publisher)
{
    const int Kills = 100, KillsBetweenLosses = 24, PulledStories = 300;

    /// <summary>Above the course's ids, so that the stories have no games and count when they are read.</summary>
    const int FirstNumber = 100_000;

    static readonly Phase[] Targets =
        [Phase.Install, Phase.MigrationBefore, Phase.Recording, Phase.Install, Phase.MigrationAfter, Phase.Pull, Phase.Recording];

    readonly string folder = Path.Combine(Folders.Persistent, "device");
    readonly Dictionary<Phase, double> milliseconds = new() { [Phase.Recording] = 200 };
    readonly List<int> finished = [];
    int nextNumber = FirstNumber, pullVersion, faults;

    public static void Run()
    {
        using var publisher = new Publisher(stories: 2_000, lessons: 1_000);
        new KillTrial(publisher).KillAll();
    }

    void KillAll()
    {
        // Two whole runs: the first installs, the second has all there is to do and shows how long each phase lasts.
        Prepare(Phase.Install);
        RunVictim(Phase.Recording);
        foreach (var phase in (Phase[])[Phase.Pull, Phase.Install, Phase.MigrationBefore]) Prepare(phase);
        RunVictim(Phase.Recording, isTimed: true);

        List<Phase> deaths = [];
        for (var kill = 1; kill <= Kills; kill++)
        {
            var target = Targets[kill % Targets.Length];
            Prepare(target);
            if (kill % KillsBetweenLosses == 0) LoseDatabase();

            deaths.Add(RunVictim(target));
            Examine($"Kill {kill}, in {deaths[^1]}", mustBeCurrent: deaths[^1] > Phase.MigrationAfter);
        }

        RunVictim(Phase.Recording);
        Examine("The last start", mustBeCurrent: true);
        var tally = deaths.Order().CountBy(phase => phase).Select(count => $"{count.Key} {count.Value}");
        Console.WriteLine($"Killed in: {string.Join(", ", tally)}");
        Figure.Report($"Faults after {Kills} kills", faults, 0, "");
    }

    /// <summary>Sees to it that the phase has work to do.</summary>
    void Prepare(Phase target)
    {
        if (target == Phase.Install) publisher.PublishNextEdition();
        if (target is Phase.MigrationBefore or Phase.MigrationAfter) EarlierRelease.TurnBack(folder);
        if (target != Phase.Pull && pullVersion > 0) return;

        var stories = Enumerable.Range(1, PulledStories).Select(id => new { id, updated_at = pullVersion + 1 });
        pullVersion = publisher.Memory.SetProgress(
            Learner.UserId, Learner.ProfileId, JsonSerializer.Serialize(new { story = new { lessons = stories } }));
    }

    /// <summary>Without the copy, what was recorded on the device alone is gone, so the streak is taken away too.</summary>
    void LoseDatabase()
    {
        File.Delete(Path.Combine(folder, ProgressCopy.FileName));
        foreach (var file in Directory.GetFiles(folder, Remains.DatabaseFile + "*")) File.Delete(file);
        EarlierRelease.DropPreferences(folder, key => key == Remains.StreakKey);
        finished.Clear();
    }

    /// <summary>Kills it at a random moment of that phase, and tells the one in which it really died.</summary>
    Phase RunVictim(Phase target, bool isTimed = false)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, [Victim.Command])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            Environment = { ["TMPDIR"] = Folders.Persistent, ["TMP"] = Folders.Persistent },
        };
        using var victim = Process.Start(start)!;
        victim.StandardInput.WriteLine(string.Join('\t', folder, publisher.Address, publisher.Token, nextNumber));

        Phase? phase = null;
        var watch = new Stopwatch();
        while (victim.StandardOutput.ReadLine() is { } line)
        {
            if (int.TryParse(line, out var number))
            {
                finished.Add(nextNumber = number);
                continue;
            }

            if (isTimed && phase is { } ended) milliseconds[ended] = watch.Elapsed.TotalMilliseconds;
            watch.Restart();
            if ((phase = Enum.Parse<Phase>(line)) != target) continue;

            Thread.Sleep(TimeSpan.FromMilliseconds(Random.Shared.NextDouble() * milliseconds[target]));
            victim.Kill();
        }

        victim.WaitForExit();
        if (victim.ExitCode == 1 || !(phase >= target))
            throw new InvalidOperationException($"The victim died by itself in {phase}.");

        // Past the one that it may have been in the middle of.
        nextNumber += 2;
        return phase.Value;
    }

    void Examine(string when, bool mustBeCurrent)
    {
        using var remains = new Remains(folder, publisher);
        string[] found =
        [
            .. remains.OfProgress(finished, PulledStories, mustBeCurrent ? pullVersion : 0),
            .. remains.OfCourses(mustBeCurrent),
            .. Remains.OfCopies(folder),
        ];
        foreach (var fault in found) Console.WriteLine($"{when}: {fault}");
        faults += found.Length;
    }
}
