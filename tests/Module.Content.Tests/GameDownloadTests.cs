/*
 * Follows games from the server into Downloads/Games, where zips are kept by id and version, and
 * on into AssetGroups/Games, where one game at a time is unpacked. FetchLesson downloads the games
 * of a lesson through GameDataDownloadManager, and Create starts a single game through
 * CreateGameHandel. The constructor serves games 1 to 3 as version v1, and the tests count
 * requests and list both folders to tell what was fetched, reused or replaced.
 */
using Pivran.Course;
using Pivran.Data.Models.ORM;
using Pivran.Manager;

namespace Pivran.Tests.Content;

public sealed class GameDownloadTests : ContentTest
{
    /// <summary>
    /// Game 2 has a blank name and game 3 has no entry, which the tests for missing names and
    /// unknown games rely on.
    /// </summary>
    static readonly GameConfigSO Table = new(
        [new() { GameID = 1, Name = " One ", AssetKey = "Game1" }, new() { GameID = 2, Name = " ", AssetKey = "Game2" }]);

    readonly CreateGameHandel games = new();

    public GameDownloadTests()
    {
        for (var id = 1; id <= 3; id++)
            PutGame(id);
    }

    [Fact]
    public void A_lesson_fetches_each_of_its_games_once_and_stops_at_one_that_fails()
    {
        // Game 1 appears twice and 0 stands for no game, so three games remain. With game 2
        // failing, the progress ends at 1/3, shown as 0.33, and game 3 is not asked for.
        stage.Insert(((int[])[1, 0, 1, 2, 3]).Select((game, place) =>
            new LessonActivity { lessonId = 5, gameId = game, orderBy = place }));
        // The fault applies once, so the same lesson can succeed on the next attempt.
        server.Faults.Add(new("games/2") { Status = 404, Times = 1 });

        Assert.Equal((false, "0.33"), FetchLesson(5));
        Assert.True(IsFlagged("GameData", 1, "gameId"));
        Assert.Equal([1, 0], [Asked("games/1"), Asked("games/3")]);

        Assert.True(FetchLesson(5).Succeeded);
        Assert.Equal((true, "1.00"), FetchLesson(5));
        Assert.Equal(["1_v1.zip", "2_v1.zip", "3_v1.zip"], FilesIn("Downloads/Games"));
    }

    [Fact]
    public void A_lesson_of_stories_reports_its_end_and_one_without_activities_nothing()
    {
        stage.Insert(new LessonActivity { lessonId = 5 });

        Assert.Equal((true, "1.00"), FetchLesson(5));
        // A lesson without activities succeeds with no report at all, unlike one whose activities
        // have no game, which reports 1.00.
        Assert.Equal((true, ""), FetchLesson(6));
    }

    [Fact]
    public void Every_start_finds_only_its_own_game_in_the_folder_and_a_new_version_replaces_the_old()
    {
        foreach (var id in (int[])[1, 2, 1])
        {
            Assert.Equal($"Game{id}/v1", $"{Create(id)!.Children[0]}");
            Assert.Equal([$"{id}.bundle", $"catalog_{id}_v1.json"], FilesIn("AssetGroups/Games"));
            // This leftover must be gone in the next round's listing, which shows that the folder
            // is emptied before a game is unpacked.
            Files.Write(Data("AssetGroups/Games/left/by/a/kill"), "");
        }

        // Game 1 was started twice but asked for once: its zip outlasts the unpacking of game 2. A
        // changed version makes that zip unusable and forces a new download.
        Assert.Equal(1, Asked("games/1"));
        PutGame(1, "v2");
        Assert.Equal("v2", Create(1)!.Children[0].Name);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Starts_that_overlap_all_get_their_game()
    {
        // ToList starts all four before any is awaited. They compete for one unpacking folder, yet
        // each must get its own game, with one request per distinct id.
        var starts = ((int[])[1, 2, 1, 2]).Select(id => games.CreateGame(Table, id)).ToList();

        Assert.Equal(["Game1", "Game2", "Game1", "Game2"], stage.Await(Task.WhenAll(starts)).Select(game => game?.Name));
        Assert.Equal(2, server.Requests.Count);
    }

    [Fact]
    public void A_game_whose_zip_has_gone_is_fetched_again()
    {
        Create(1);
        Files.Delete(Data("Downloads"));

        Assert.NotNull(Create(1));
    }

    [Fact]
    public void A_damaged_zip_fails_one_start_only()
    {
        Files.Write(Data("Downloads/Games/1_v1.zip"), "damaged");

        // The first start fails on the planted zip without flagging the game. The second succeeds,
        // so the damaged zip must not be used again.
        Assert.Null(Create(1));
        Assert.False(IsFlagged("GameData", 1, "gameId"));
        Assert.NotNull(Create(1));
    }

    [Fact]
    public void A_cancelled_unpacking_fails_and_keeps_the_zip()
    {
        Assert.True(stage.Await(games.EnsureGameDownloadedAsync(1)));

        // The token is already cancelled, which must count as a failure of the unpacking and not
        // as a reason to discard the zip.
        Assert.False(stage.Await(GameDataDownloadManager.ExtractAndLoadSingleGameByIdAsync(1, new(canceled: true))));
        Assert.Equal(["1_v1.zip"], FilesIn("Downloads/Games"));
    }

    /// <summary>
    /// Each id fails at another stage: 4 has no database entry, 3 is served but missing from Table,
    /// 2 has a zip without a catalogue, and 1 is cut off after 20 bytes.
    /// </summary>
    [Theory]
    [InlineData(4, "has not delivered a bundle for game 4")]
    [InlineData(3, "Hoàn thành tạo game 3: Failed")]
    [InlineData(2, "Catalog file không tồn tại")]
    [InlineData(1, "Tải bundle game 1 thất bại")]
    public void A_game_that_cannot_be_made_gives_nothing_and_says_why(int id, string why)
    {
        server.Put("games/2.zip", Zip(("readme.txt", [])));
        server.Faults.Add(new("games/1") { CutAfterBytes = 20 });

        Assert.Null(Create(id));
        stage.ExpectLogged(why);
    }

    [Fact]
    public void The_table_is_gathered_from_the_games_own_entries()
    {
        Assert.Equal("OpenQuestion", GameConfigSO.Gather().Find(1001).AssetKey);
        // " One " is trimmed, while a blank name, a missing entry and a missing table all give
        // "unknown".
        Assert.Equal(["One", "unknown", "unknown"], ((int[])[1, 2, 3]).Select(id => games.ResolveGameName(Table, id)));
        Assert.Equal("unknown", games.ResolveGameName(null, 1));
    }

    SceneObject? Create(int id) => stage.Await(games.CreateGame(Table, id));

    (bool Succeeded, string Progress) FetchLesson(int id)
    {
        var progress = new Reports();
        var succeeded = stage.Await(GameDataDownloadManager.DownloadGamesForLessonAsync(id, false, progress, default));
        Settle();
        // The reports are joined in order, so an expected "0.33" also demands that there was
        // exactly one, and "" that there was none.
        return (succeeded, string.Join(' ', progress.Select(value => $"{value:F2}")));
    }
}
