using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Pivran.Config;
using Pivran.Data.Models.ORM;

namespace Pivran.Tests.Content;

/// <summary>A device with empty tables, whose content comes from what the test puts on the real server.</summary>
public abstract class ContentTest : ServiceTest
{
    protected ContentTest() => StartProgram();

    /// <summary>
    /// Every file in the data folder that downloads are meant for, hidden ones too, with "/" between the names.
    /// </summary>
    protected List<string> FilesIn(string folder) => Directory.Exists(Data(folder))
        ? [.. Directory.GetFiles(Data(folder), "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(Data(folder), file).Replace('\\', '/')).Order(StringComparer.Ordinal)]
        : [];

    protected static byte[] Json(object? value) => Bytes(JsonConvert.SerializeObject(value));

    /// <summary>A sound bundle of a little more than that size.</summary>
    protected static byte[] Bundle(int size) => AssetContainer.Pack("bundle", [("voice.ogg", Noise(size))]);

    /// <summary>Called again, it is as if the program had been killed at this moment and started anew.</summary>
    protected void StartProgram()
    {
        Start();
        stage.StartDatabase();
        CourseInstallConfig.Initialize(new()
        {
            PathActivityZip = server.Url("activities/"),
            PathWordBundle = server.Url("words/"),
            PathStoryBundle = server.Url("stories/"),
            PathGameBundle = server.Url("games/"),
        });
    }

    protected string Data(string path) => Path.GetFullPath(path, stage.DataFolder);

    /// <summary>Serves an activity and the bundles of its words, and returns its path.</summary>
    protected string PutActivity(string path, params int[] words)
    {
        server.Put($"activities/{path}", Zip(
            ("list_word.json", Json(words.Select(id => new { id, path_bundle = $"w{id}.bundle" }))),
            ("config.json", Bytes("{}"))));
        foreach (var id in words)
            server.Put($"words/w{id}.bundle", Bundle(id));
        return path;
    }

    /// <summary>Serves a game whose template is one object named after it, and enters it in the database.</summary>
    protected void PutGame(int id, string version = "v1")
    {
        var scene = $"Games/Game{id}/Game{id}.scene";
        server.Put($"games/{id}.zip", Zip(
            ($"catalog_{id}_{version}.json", Bytes(new CatalogueFile([new($"{id}.bundle", IsGroup: false, [scene])]).ToJson())),
            ($"{id}.bundle", AssetContainer.Pack($"{id}", [(scene, Bytes($"<Object><Object name=\"{version}\"/></Object>"))]))));
        Service.Helper.DataRepositoryHelper.Instance.UpsertGameDataBulk(
            [new GameData { gameId = id, path = $"{id}.zip", version = version }]);
    }

    /// <summary>Serves the bundle of a video story and its two videos, which hold the texts "high" and "low".</summary>
    protected string PutVideoStory(string name)
    {
        (Device.MemoryMegabytes, Device.DisplaySize) = (8192, new(1920, 1080));
        var option = new
        {
            video_url = server.Put("videos/high.mp4", Bytes("high")),
            video_low_url = server.Put("videos/low.mp4", Bytes("low")),
        };
        server.Put($"stories/{name}", AssetContainer.Pack(name,
        [
            ("Story/Activity.json",
                Json(new[] { new { page = 1, file = "quiz.zip" }, new { page = 0, file = "Intro.Video.zip" } })),
            ("Story/activity/intro.video/config.json", Json(new { option })),
        ]));
        return name;
    }

    protected bool IsFlagged(string table, int id, string key = "id") =>
        stage.Database.Query<Lesson>($"SELECT isDownloaded FROM {table} WHERE {key} = ?", id).Single().isDownloaded;

    /// <summary>
    /// What the host's operation tracking was told, as "start lesson 1". An end names only the key of its start.
    /// </summary>
    protected List<string> Operations()
    {
        const string prefix = "tarnel_operation_";
        var starts = stage.Host.Payloads(prefix + "start");
        return
        [
            .. from message in stage.Host.Received
            where message.type!.StartsWith(prefix)
            let start = starts.First(start => JToken.DeepEquals(start["operation_key"], message.payload!["operation_key"]))
            select $"{message.type![prefix.Length..]} {start["content_type"]} {start["content_id"]}",
        ];
    }

    protected JToken FailedOperation() => Assert.Single(stage.Host.Payloads("tarnel_operation_fail"));

    protected void ExpectLostConnection(params string[] texts)
    {
        var report = Assert.Single(stage.Host.Events("lost_connection")).ToString();
        Assert.All(texts, text => Assert.Contains($"\"{text}\"", report));
    }

    protected void Settle() => stage.Advance(0.1);

    protected static void AssertRising(IReadOnlyList<float> values) =>
        Assert.All(values.Zip(values.Skip(1)), pair => Assert.True(pair.First <= pair.Second + 1e-5f, $"Progress fell: {pair}"));

    protected static void AssertPasses(IEnumerable<float> values, params float[] marks) =>
        Assert.All(marks, mark => Assert.Contains(values, value => Math.Abs(value - mark) < 1e-4f));
}
