using Pivran.Course;
using Pivran.DataRepository;
using Pivran.Event;
using Pivran.Manager.Home.Story;
using Pivran.Model.Game.Play;
using Pivran.Service.Helper;

namespace Pivran.Games.Tests;

using Folder = Config.StaticStorage.LessonDownload;

/// <summary>
/// The whole way on a new device: boot, download, and play from what has arrived, with no source folder in reach.
/// </summary>
public sealed class LibraryLessonTests : IDisposable
{
    readonly Stage stage = new();
    readonly TestServer server = TestServer.WithLibrary();

    public static TheoryData<int> Lessons => [.. TestServer.Library.Main.Lessons.Select(lesson => lesson.Id)];

    public void Dispose()
    {
        stage.Dispose();
        server.Dispose();
    }

    [Theory]
    [MemberData(nameof(Lessons))]
    public void Every_game_of_a_downloaded_lesson_is_played_to_its_end_without_the_server(int lessonId)
    {
        stage.UsePackagedAssets();
        server.Memory.SignIn(ScriptedHost.UserId, ScriptedHost.Token);
        stage.Boot(server, destination: null);
        var course = World.Find<CourseDependency>()!;
        var activities = DataRepositoryHelper.Instance.GetActivitiesByLessonId(lessonId).activities;
        Assert.NotEmpty(activities);

        Download(lessonId, activities);
        server.Faults.Add(new("") { HangUp = true });
        ClearTheScreen();

        foreach (var activity in activities.Where(activity => !activity.IsStoryActivity()))
        {
            Assert.False(course.GameConfigSO.Find(activity.gameId).IsLocalBuild);
            var model = Prepare(activity.downloadPath);
            model.SceneCamera = course.MainCamera;
            var game = stage.Await(new CreateGameHandel().CreateGame(course.GameConfigSO, activity.gameId))!;
            Play(game, model);
            game.DestroyNow();
        }

        stage.ExpectNoErrors();
    }

    /// <summary>To the end, on the way to which one of the downloaded words must be seen or heard.</summary>
    void Play(SceneObject game, GameModel model)
    {
        var (events, soundsBefore, seen) = (stage.Hear<EventChannel>(), stage.Sounds.Count, new HashSet<Sprite?>());

        game.Require<GameManager>().SetData(model);
        stage.PlayAtRandom(game, until: () =>
        {
            seen.UnionWith(game.GetAllInChildren<Image>().Select(image => image.Sprite));
            return events.Exists(said => said.TypeEvent is TypeEvent.EndGame or TypeEvent.CloseGame);
        });

        Assert.Contains(events, said => said.TypeEvent == TypeEvent.EndGame);
        var heard = stage.Sounds.Skip(soundsBefore).ToHashSet();
        Assert.Contains(model.DictionaryGameWord.Values, word =>
            word.ListImage.Exists(picture => seen.Contains(picture.Sprite))
            || word.ListAudio.Exists(voice => heard.Contains(voice.AudioClip!.Name)));
    }

    /// <summary>Puts away whatever the boot has ended on, as the start of a lesson does.</summary>
    void ClearTheScreen()
    {
        stage.Advance(3);
        foreach (var canvas in World.Roots.SelectMany(root => root.GetAllInChildren<Canvas>()).ToList())
            canvas.Owner.SetActive(false);
    }

    void Download(int lessonId, List<ActivityItem> activities)
    {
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

    GameModel Prepare(string path)
    {
        var handle = new PrepareGameDataHandle();
        var words = stage.Await(handle.PrepareGameDataAsync(Folder.ZipActivitys, Folder.ExtractActivitys, Folder.Words, path));
        Assert.NotEmpty(words);
        Assert.All(words.Values.SelectMany(word => word.ListImage), picture => Assert.NotNull(picture.Sprite));
        return new(stage.Await(handle.JsonConfig(Folder.ExtractActivitys, path)), words);
    }
}
