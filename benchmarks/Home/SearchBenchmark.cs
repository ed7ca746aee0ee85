/*
 * Measures how long a search takes from its event until the screen leaves the suggestions. Run
 * fills the database, opens the search state and gives it time to settle, then times one first
 * search apart and ten rounds for each term. Search brings the screen back to the suggestions
 * before each round, and HomeBenchmark.Frame drives all the waiting.
 */
using System.Diagnostics;
using Pivran.Course;
using Pivran.Data;
using Pivran.Manager.Home.Search;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Benchmarks;

/// <summary>From the Enter key to the frame that shows the results, among 10,000 stories, at 60 frames a second.</summary>
static class SearchBenchmark
{
    const int Rounds = 10;

    public static void Run()
    {
        HomeBenchmark.StartServices();
        UserData.Profile.Id = 1;
        var database = DatabaseHelper.Instance.SQLManager;
        LargeCourse.Fill(database);

        // No server runs here, and pictures follow after the results stand.
        database.Execute($"UPDATE Story SET coverPath = ''");
        database.Execute($"UPDATE Category SET iconPath = ''");
        var (state, scene) = (new HomeSearchState(), new HomeSearchDependency(new CourseDataManager(), null));
        state.SetUp(scene);
        state.OnEnter(null);
        Rest(240);

        var screen = scene.SearchScreenController!;
        // Kept out of the rounds below, so that costs which arise once do not blur them.
        Console.WriteLine($"The very first search takes {Search(screen, "boat"):0} ms.");
        foreach (var term in (string[])["hat", "red fox", "moon", "e"])
        {
            // In ascending order, the last but one of ten times is the one that nine searches stay
            // within.
            var times = Enumerable.Range(0, Rounds).Select(_ => Search(screen, term)).Order().ToList();
            var matches = database.QueryGeneric($"SELECT id FROM Story WHERE instr(name, {term})");
            Figure.Report($"\"{term}\", {matches.Count} stories: 9 of 10 within", times[^2], 100, "ms");
        }
    }

    static double Search(SearchScreenController screen, string term)
    {
        // Without this the results of the round before would still stand, and the loop below would
        // end at once.
        screen.ShowSuggestions();
        Rest(20);
        var start = Stopwatch.GetTimestamp();
        ObserverManager.TriggerEvent(new SearchChannel(TypeActionInSearch.SearchQuery, term));
        while (screen.GetCurrentSearchScreenStatate() == SearchScreenController.SearchState.Suggesting)
            HomeBenchmark.Frame();
        // Includes the rests between frames, so times grow in steps of about 16.7 ms.
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    static void Rest(int frames)
    {
        for (var frame = 0; frame < frames; frame++)
            HomeBenchmark.Frame();
    }
}
