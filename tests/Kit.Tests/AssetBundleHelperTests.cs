using System.Text;

namespace Pivran.Kit.Tests;

public sealed class AssetBundleHelperTests : IDisposable
{
    readonly Stage stage = new();

    static AssetBundleHelper Helper => AssetBundleHelper.Instance;

    public void Dispose() => stage.Dispose();

    string Write(string name)
    {
        const string Picture = """<svg xmlns="http://www.w3.org/2000/svg" width="8" height="4"><rect width="8" height="4"/></svg>""";
        (string Path, string Text)[] files =
        [
            ("story/Page_10.json", "ten"), ("story/Page_1.json", "one"), ("story/p1.svg", Picture), ("story/p1.txt", "words"),
            ("words/10.json", "word"),
        ];
        var path = Path.Combine(stage.DataFolder, name);
        Files.Write(path, AssetContainer.Pack("seven", files.Select(file => (file.Path, Encoding.UTF8.GetBytes(file.Text)))));
        return path;
    }

    [Theory]
    [InlineData("7.bundle", "[ASSET_BUNDLE] Không thể tải AssetBundle từ đường dẫn: ")]
    [InlineData("StreamingAssets/7.bundle", "[ASSET_BUNDLE] Failed to download bundle: ")]
    public void A_failed_load_is_tried_again_and_a_good_one_is_kept(string name, string error)
    {
        Assert.Null(stage.Await(Helper.LoadAssetAsync<TextAsset>(Path.Combine(stage.DataFolder, name), "page_1")));
        stage.ExpectLogged(error);

        var path = Write(name);
        Assert.Equal("one", stage.Await(Helper.LoadAssetAsync<TextAsset>(path, "page_1"))!.Text);
        stage.ExpectLogged("[ASSET_BUNDLE] Successfully loaded bundle: seven");

        File.Delete(path);
        Assert.True(Helper.LoadBundleAsync(path).IsCompletedSuccessfully);
        Assert.Equal("p1", Helper.LoadSprite(path, "elsewhere/p1.svg")!.Name);
    }

    [Fact]
    public void Part_of_a_path_takes_a_whole_name_or_else_the_first_before_it_tests_the_type()
    {
        var path = Write("7.bundle");

        Assert.Equal("one", stage.Await(Helper.LoadAssetByPartialPathAsync<TextAsset>(path, "Page_1"))!.Text);
        Assert.Equal("word", stage.Await(Helper.LoadAssetByPartialPathAsync<TextAsset>(path, "10.json"))!.Text);
        Assert.Null(stage.Await(Helper.LoadAssetByPartialPathAsync<TextAsset>(path, "p1")));
        stage.ExpectLogged("Tải asset 'story/p1.svg' thất bại hoặc không phải kiểu TextAsset");
        Assert.Null(stage.Await(Helper.LoadAssetByPartialPathAsync<TextAsset>(path, "Cover")));
        stage.ExpectLogged("Không tìm thấy asset nào chứa 'Cover' trong bundle");
    }

    [Fact]
    public void A_load_that_is_overtaken_by_the_unloading_is_no_error()
    {
        var path = Write("7.bundle");
        stage.Await(Helper.LoadBundleAsync(path));
        var loads = new[] { "Page_1", "Page_10", "10.json" }.Select(name =>
            Helper.LoadAssetByPartialPathAsync<TextAsset>(path, name)).ToList();
        Helper.UnloadBundle(path);
        loads.ForEach(load => stage.Await(load));
        stage.ExpectNoErrors();
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Unloading_closes_overlapping_loads_too_and_destroys_their_assets_on_request(bool destroy)
    {
        var path = Write("7.bundle");
        var bundles = stage.Await(Task.WhenAll(Helper.LoadBundleAsync(path), Helper.LoadBundleAsync(path)));
        var pictures = bundles.Select(bundle => bundle!.Load<Sprite>("p1")!).ToList();

        Helper.UnloadBundle(path, destroy);

        Assert.All(bundles, bundle => Assert.True(bundle!.IsClosed));
        Assert.All(pictures, picture => Assert.Equal(destroy, picture.IsMissing()));
        Assert.False(Helper.LoadSprite(path, "p1").IsMissing());
    }

    [Fact]
    public void Packaged_paths_never_lead_to_the_network_or_out_of_their_folder()
    {
        Assert.Null(stage.Await(Helper.LoadBundleAsync("http://127.0.0.1:9/StreamingAssets/a.bundle")));
        Assert.EndsWith("StreamingAssets/StoryBundles/A.bundle", StreamingAssetsHelper.GetStoryBundlePath("A.bundle"));
        Assert.Throws<IOException>(() => StreamingAssetsHelper.GetStoryBundlePath("../A.bundle"));
    }
}
