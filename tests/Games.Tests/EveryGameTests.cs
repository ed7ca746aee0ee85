using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Pivran.Model.Game.Play;
using Pivran.Tools;

namespace Pivran.Games.Tests;

/// <summary>The check over every game.json. PIVRAN_GAME names the games to check, PIVRAN_SEEDS asks for more seeds.</summary>
public sealed class EveryGameTests : IDisposable
{
    static readonly int Seeds = int.TryParse(Environment.GetEnvironmentVariable("PIVRAN_SEEDS"), out var asked) ? asked : 3;

    readonly Stage stage = new();

    public static TheoryData<string> Addresses => [.. Stage.Games.Select(game => game.AssetKey!)];

    public void Dispose() => stage.Dispose();

    [Theory]
    [MemberData(nameof(Addresses))]
    public void It_plays_to_one_end_whatever_the_child_does(string address)
    {
        using var mouths = new MouthCheck(stage);
        for (var seed = 1; seed <= Seeds; seed++) Check(address).PlaysToOneEnd(seed);
        mouths.ExpectNoFaults();
    }

    [Theory]
    [MemberData(nameof(Addresses))]
    public void It_can_be_played_while_a_thumb_holds_the_tablet(string address)
    {
        for (var seed = 1; seed <= 1 + Seeds / 10; seed++) Check(address).PlaysBesideThumb(seed);
    }

    [Theory]
    [MemberData(nameof(Addresses))]
    public void Closed_at_any_moment_it_leaves_nothing_behind(string address)
    {
        // One seed of these is dozens of games.
        for (var seed = 1; seed <= 1 + Seeds / 10; seed++) Check(address).ClosesCleanly(seed);
    }

    [Theory]
    [MemberData(nameof(Addresses))]
    public void With_nothing_to_play_it_closes(string address) => Check(address).ClosesWithNothingToPlay();

    [Theory]
    [MemberData(nameof(Addresses))]
    public void One_bad_entry_costs_that_entry_and_not_the_game(string address)
    {
        var turns = TurnsOf(Sample(address));
        if (stage.Game.Get<IInteractiveVideoGame>() is not null) return; // it loads its film and all questions, or nothing
        Assert.Equal(turns, TurnsOf(WithBadEntries(Sample(address))));
        Assert.Empty(stage.Endings);

        int TurnsOf(string config)
        {
            Chance.Seed(1);
            stage.StartGame(address, config);
            stage.Advance(0.5);
            return stage.Game.Require<Adapter>().GetMaxTurn();
        }
    }

    [Theory]
    [MemberData(nameof(Addresses))]
    public void It_is_fair_to_small_fingers(string address)
    {
        for (var seed = 1; seed <= 1 + Seeds / 10; seed++) new FairnessCheck(stage, address, Sample(address), seed).Run();
    }

    [Theory]
    [MemberData(nameof(Addresses))]
    public void It_answers_a_child_who_goes_by_what_can_be_seen(string address)
    {
        for (var seed = 1; seed <= 1 + Seeds / 10; seed++) new SightCheck(stage, address, Sample(address), seed).Run();
    }

    [Theory]
    [MemberData(nameof(Addresses))]
    public void It_shows_a_child_who_waits_or_only_taps_that_things_are_dragged(string address)
    {
        for (var seed = 1; seed <= 1 + Seeds / 10; seed++) new DragHelpCheck(stage, address, Sample(address), seed).Run();
    }

    [Fact]
    public void No_two_games_share_an_id_a_name_or_an_address()
    {
        Assert.Distinct(Stage.Games.Select(game => game.GameID));
        Assert.Distinct(Stage.Games.Select(game => game.Name));
        Assert.Distinct(Stage.Games.Select(game => game.AssetKey));
    }

    static string Sample(string address) =>
        GameSample.ConfigOf(address) ?? throw new FileNotFoundException($"{address} has no sample.json.");

    /// <summary>
    /// Adds an unreadable entry and one without words at either end of the first list, as some games take the first or the last.
    /// </summary>
    static string WithBadEntries(string config)
    {
        var root = JsonNode.Parse(config)!;
        if (root.AsObject().Select(part => part.Value).OfType<JsonArray>().FirstOrDefault() is not [_, ..] entries) return config;
        var wordless = Regex.Replace(entries[0]!.ToJsonString(), "\"@[^\"]*\"", "987654321");
        foreach (var place in (int[])[0, entries.Count + 1])
        {
            entries.Insert(place, JsonNode.Parse(wordless));
            entries.Insert(place, "unreadable");
        }

        return root.ToJsonString();
    }

    GameCheck Check(string address) => new(stage, address, Sample(address));
}
