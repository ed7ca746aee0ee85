using System.IO.Compression;
using Newtonsoft.Json;
using Pivran.Game.Helper;
using PivranBase.Pool;

namespace Pivran.Tests.Core;

public sealed class SharedBasesTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_second_singleton_destroys_its_object_and_a_destroyed_one_is_replaced()
    {
        var first = Only.Instance;
        var second = new SceneObject("second").Add<Only>();
        stage.Step();
        Assert.True(second.Owner.IsMissing() && Only.Instance == first);

        first.Owner.DestroyNow();
        Assert.False(Only.Instance.IsMissing());
    }

    [Fact]
    public void A_pool_never_hands_out_one_copy_twice_and_drops_what_is_beyond_its_size()
    {
        var pool = new Pool<AudioSource>();
        pool.Init(SceneObject.NewTemplate("spark").Add<AudioSource>(), 2, 2);
        var taken = Enumerable.Range(0, 3).Select(_ => pool.ObjectPool.Get()).ToArray();

        foreach (var copy in new[] { taken[0], taken[0], taken[1], taken[2] }) pool.ObjectPool.Release(copy);
        stage.Step();

        Assert.True(taken[2].IsMissing());
        Assert.Equal([taken[1], taken[0]], new[] { pool.ObjectPool.Get(), pool.ObjectPool.Get() });
        Assert.True(taken[0].IsLive);
    }

    [Theory]
    [InlineData("""{"X":1}""", 1)]
    [InlineData("""[{"X":1},{"X":2}]""", 2)]
    [InlineData("null", 0)]
    public void One_object_an_array_and_null_all_read_as_a_list(string json, int count) =>
        Assert.Equal(count, JsonConvert.DeserializeObject<List<Vector2>>(json, new SingleOrArrayConverter())!.Count);

    [Fact]
    public void Flags_and_long_numbers_keep_their_stored_forms()
    {
        SimpleStorageHelper.SetBoolForKey("flag", true);
        SimpleStorageHelper.SetLongForKey("long", -5_000_000_000);

        Assert.Equal(("TRUE_QZ", "-5000000000"), (Preferences.GetString("flag"), Preferences.GetString("long")));
    }

    [Fact]
    public void An_archive_cannot_write_outside_its_folder()
    {
        var archive = Path.Combine(stage.DataFolder, "bad.zip");
        using (var zip = ZipFile.Open(archive, ZipArchiveMode.Create)) zip.CreateEntry("../escaped.txt");
        var outcome = "";

        ZipUtil.Extract(archive, Path.Combine(stage.DataFolder, "out"), () => outcome += "done", () => outcome += "error");

        Assert.Equal("error", outcome);
        Assert.False(File.Exists(Path.Combine(stage.DataFolder, "escaped.txt")));
    }

    [Fact]
    public void A_wrong_answer_wobbles_and_is_home_when_the_callback_comes()
    {
        var item = new SceneObject("item") { LocalPosition = new(10, 20) };
        Vector2? atCallback = null;
        item.Add<Only>().StartRoutine(
            PVUIHelper.PlayEffectMatchingWrongAnswer(item, duration: 0.6f, callback: () => atCallback = item.LocalPosition));

        stage.Advance(0.1);
        Assert.True(Vector2.Distance(new(10 - 32.678f, 20 + 50.320f), item.LocalPosition) < 0.01);
        stage.Advance(0.5);
        Assert.Equal(new Vector2(10, 20), atCallback);
    }

    [Fact]
    public void A_dropped_answer_shakes_and_then_travels_at_the_speed_given()
    {
        var (item, arrived) = (new SceneObject("item"), false);

        EffectHelper.ShakePositionAndMoveSpeed(item, 0.3f, new(300, 400), 1000, () => arrived = true);
        stage.Until(() => arrived);

        Assert.Equal(0.8, Clock.Time, 0.001);
        Assert.Equal(new Vector2(300, 400), item.AnchoredPosition);
    }

    sealed class Only : VobliSingleton<Only>;
}
