using Pivran.Course;
using Pivran.DataRepository;
using Pivran.Event;
using Pivran.Manager.Home.Story;
using Pivran.Model.Game.Play;
using Pivran.Server;
using Pivran.Service.Helper;
using Xunit.Abstractions;

namespace Pivran.Games.Tests;

using Folder = Config.StaticStorage.LessonDownload;

/// <summary>
/// The whole way on a new device: boot, download, and play from what has arrived, with no source folder in reach.
/// </summary>
public sealed class LibraryLessonTests(ITestOutputHelper output) : IDisposable
{
    readonly Stage stage = new();
    readonly TestServer server = TestServer.WithLibrary();

    public static TheoryData<string> Games =>
        [.. Stage.Games.Where(game => InLessons(game.GameID).Any() || InStories(game.GameID).Any()).Select(game => game.AssetKey!)];

    public void Dispose()
    {
        stage.Dispose();
        server.Dispose();
    }

    [Theory]
    [MemberData(nameof(Games))]
    public void Every_activity_of_a_game_is_downloaded_and_played_to_its_end_without_the_server(string address)
    {
        var gameId = Stage.Games.Single(game => game.AssetKey == address).GameID;
        stage.UsePackagedAssets();
        server.Memory.SignIn(ScriptedHost.UserId, ScriptedHost.Token);
        stage.Boot(server, destination: null);
        var course = World.Find<CourseDependency>()!;

        foreach (var activity in InLessons(gameId))
            DownloadLesson(activity.LessonId);
        foreach (var activity in InStories(gameId))
            DownloadStoryActivity(activity);
        server.Faults.Add(new("") { HangUp = true });
        ClearTheScreen();

        foreach (var activity in InLessons(gameId).Concat(InStories(gameId)))
        {
            output.WriteLine($"Playing it in the lesson or story {activity.LessonId}");
            Assert.False(course.GameConfigSO.Find(gameId).IsLocalBuild);
            var model = Prepare(activity.UrlDownload);
            model.SceneCamera = course.MainCamera;
            var game = stage.Await(new CreateGameHandel().CreateGame(course.GameConfigSO, gameId))!;
            Play(game, model);
            GameCleanup.Close(game);
            stage.ExpectNoErrors();
        }
    }

    static IEnumerable<ActivityEntry> InLessons(int gameId) =>
        TestServer.Library.Main.Lessons.SelectMany(lesson => lesson.Activity).Where(each => each.GameMainId == gameId);

    static IEnumerable<ActivityEntry> InStories(int gameId) =>
        TestServer.Library.Main.Stories.SelectMany(story => story.Activity).Where(each => each.GameMainId == gameId);

    /// <summary>To the end, on the way to which one of the downloaded words, if it has any, must be read, seen or heard.</summary>
    void Play(SceneObject game, GameModel model)
    {
        var (events, soundsBefore) = (stage.Hear<EventChannel>(), stage.Sounds.Count);
        var (seen, read) = (new HashSet<Sprite?>(), new HashSet<string?>());

        game.Require<GameManager>().SetData(model);
        stage.PlayAtRandom(game, until: () =>
        {
            seen.UnionWith(game.GetAllInChildren<Image>().Select(image => image.Sprite));
            read.UnionWith(game.GetAllInChildren<Text>().Select(text => text.Value));
            return events.Exists(said => said.TypeEvent is TypeEvent.EndGame or TypeEvent.CloseGame);
        });

        stage.ExpectNoErrors(); // a game that closes has told why
        Assert.Contains(events, said => said.TypeEvent == GamePlayer.For(stage, game).Ending);
        if (model.DictionaryGameWord.Count == 0) return;

        var heard = stage.Sounds.Skip(soundsBefore).ToHashSet();
        Assert.Contains(model.DictionaryGameWord.Values, word =>
            read.Contains(word.Text)
            || word.ListImage.Exists(picture => seen.Contains(picture.Sprite))
            || word.ListAudio.Exists(voice => heard.Contains(voice.AudioClip!.Name)));
    }

    /// <summary>Puts away whatever the boot has ended on, as the start of a lesson does.</summary>
    void ClearTheScreen()
    {
        stage.Advance(3);
        foreach (var canvas in World.Roots.SelectMany(root => root.GetAllInChildren<Canvas>()).ToList())
            canvas.Owner.SetActive(false);
    }

    void DownloadLesson(int lessonId)
    {
        var activities = DataRepositoryHelper.Instance.GetActivitiesByLessonId(lessonId).activities;
        var (manager, outcome) = (new CourseLessonDownloadManager(), "");
        manager.OnDownloadCompleted += (_, _) => outcome = "completed";
        manager.OnDownloadFailed += (_, _, message) => outcome = message;
        manager.StartDownloadLesson(lessonId, 0, [.. activities.Select(ItemOf)], isPriority: true);
        stage.Until(() => outcome != "");
        Assert.Equal("completed", outcome);

        static object ItemOf(ActivityItem activity) => activity.GetStoryData() is { } story
            ? new StoryDownloadItem(activity.id, story.StoryId, story.FileBundle, (StoryType)story.StoryInfo!.Type)
            : new ActivityDownloadItem(activity.id, activity.downloadPath);
    }

    void DownloadStoryActivity(ActivityEntry activity)
    {
        var progress = new Progress<float>();
        var token = CancellationToken.None;
        var folder = stage.Await(CourseShareDownloadManager.DownloadAndExtractActivityAsync(
            activity.UrlDownload, Folder.ZipActivitys, Folder.ExtractActivitys, true, progress, token));
        stage.Await(CourseShareDownloadManager.DownloadWordsForActivityAsync(folder, Folder.Words, true, progress, token));
        Assert.True(stage.Await(GameDataDownloadManager.DownloadGamesForStoryAsync(activity.StoryId, true, progress, token)));
    }

    GameModel Prepare(string path)
    {
        var handle = new PrepareGameDataHandle();
        var words = stage.Await(handle.PrepareGameDataAsync(Folder.ZipActivitys, Folder.ExtractActivitys, Folder.Words, path));
        Assert.All(words.Values.SelectMany(word => word.ListImage), picture => Assert.NotNull(picture.Sprite));
        return new(stage.Await(handle.JsonConfig(Folder.ExtractActivitys, path)), words);
    }
}
