/*
 * Boots the program's data layer in a process of its own, then completes numbered activities,
 * lessons and stories until it is killed. Run reads folder, server, token and first number from
 * one tab-separated line of standard input, and sets the global state before it starts Live. Live
 * runs up to an await that has to wait, and Run's loop then steps frames so that it can go on.
 * Standard output carries the progress, standard error the reason if the process ends by itself.
 */
using System.Diagnostics;
using Pivran.Data.CashbackData;
using Pivran.Data.CourseInstall;
using Pivran.Game.SyncSystem.Core;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Model.EventTracking;

namespace Pivran.Benchmarks;

enum Phase { Pull, MigrationBefore, Install, MigrationAfter, Streak, Recording }

/// <summary>
/// The process that <see cref="KillTrial"/> kills: it boots as the module does, then finishes lessons and stories.
/// It prints each phase that it enters and each number that it has finished.
/// </summary>
static class Victim
{
    public const string Command = "kills-victim";

    static readonly TimeSpan LongestLife = TimeSpan.FromMinutes(1);

    public static void Run()
    {
        if (Console.ReadLine()?.Split('\t') is not [var folder, var server, var token, var firstNumber])
            throw new InvalidOperationException("Only the benchmark \"kills\" starts this one.");

        Folders.Persistent = folder;
        Clock.Use(new OneDay());
        Learner.Start(server, token);

        var (life, age) = (Live(int.Parse(firstNumber)), Stopwatch.StartNew());
        while (!life.IsCompleted && age.Elapsed < LongestLife)
        {
            FrameLoop.Step(0.001);
            MainThread.WaitForPost(TimeSpan.FromMilliseconds(1));
        }

        // Live has no normal end, so a completed task has failed, and its AggregateException wraps
        // the cause. Without an exception, the loop has reached its time limit.
        Console.Error.WriteLine(life.Exception?.InnerException?.Message ?? "Nobody came to kill the victim.");
        Environment.Exit(1);
    }

    static async Task Live(int number)
    {
        Console.WriteLine(Phase.Pull);
        SyncHelper.Instance.Initialize();
        Expect(await SyncHelper.Instance.SyncCurrentProfileData());

        Console.WriteLine(Phase.MigrationBefore);
        DataMigration.RunMigrationsBeforeUpdate();
        Console.WriteLine(Phase.Install);
        Expect(await new CourseUpdateManager().StartUpdateFlowAsync());
        Console.WriteLine(Phase.MigrationAfter);
        DataMigration.RunMigrationsAfterUpdate();

        Console.WriteLine(Phase.Streak);
        Expect(await new CashbackUpdateManager().StartUpdateFlowAsync());

        Console.WriteLine(Phase.Recording);
        // Counting goes on from the number that Run was given. A number is printed only after its
        // activity, lesson and streak calls have returned, so an interrupted number is never
        // reported as finished.
        for (; ; number++)
        {
            Expect(SyncLessonHelper.Instance.CompleteActivity($"{number}", number));
            Expect(SyncLessonHelper.Instance.CompleteLesson($"{number}"));
            CashbackStreakCalculator.CalculateAndUpdateStreak(number, StoryTask.Read, total: 5, finished: 5);
            Console.WriteLine(number);
            await Wait.Frame();
        }
    }

    /// <summary>
    /// Turns a false result into an exception, which ends Live and so makes Run exit with code 1.
    /// </summary>
    static void Expect(bool succeeded)
    {
        if (!succeeded) throw new InvalidOperationException("The victim could not go on from what the last one had left.");
    }

    /// <summary>Midnight would start the streak's count anew.</summary>
    sealed class OneDay : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => new(2026, 6, 1, 12, 0, 0, TimeSpan.Zero);
    }
}
