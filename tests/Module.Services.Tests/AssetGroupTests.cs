using Pivran.Game.Helper;
using Pivran.Server;
using Pivran.Support.Addressable;
using Pivran.Support.FeatureTheme;

namespace Pivran.Tests.Services;

public sealed class AssetGroupTests : ServiceTest
{
    const string Archive = "groups/Story.zip";
    const string Dot = """<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"><circle r="4"/></svg>""";
    static readonly byte[] Assets = Noise(100_000);

    public AssetGroupTests()
    {
        server.Put(Archive, Zip(("story_assets", Assets)));
        stage.PackageManifest("1", "Story");
    }

    static AddressableHelper Groups => AddressableHelper.Instance;

    static IEnumerable<string?> Unpacked => Directory.GetFiles(Catalogue.GroupFolder).Select(Path.GetFileName);

    void ExpectWholeGroup()
    {
        Assert.False(Groups.IsNeedDownload("story"));
        Assert.Equal(["story_assets"], Unpacked);
        Assert.Equal(Assets, File.ReadAllBytes(Path.Combine(Catalogue.GroupFolder, "story_assets")));
    }

    public static TheoryData<Fault, int> Bearable => new()
    {
        { new(Archive) { DelayMilliseconds = 50, BytesPerSecond = 500_000 }, 1 },
        { new(Archive) { Status = 404, Times = 2 }, 3 },
        { new(Archive) { CutAfterBytes = 60_000, Times = 2 }, 3 },
    };

    [Theory]
    [MemberData(nameof(Bearable))]
    public void Overlapping_requests_share_one_download_from_a_slow_failing_or_cut_off_server(Fault fault, int requests)
    {
        server.Faults.Add(fault);
        Start();
        Assert.True(Groups.IsNeedDownload("story"));
        var progress = new Reports();

        Assert.Equal([true, true], stage.Await(Task.WhenAll(
            Groups.DownloadGroupAsync("story"), Groups.DownloadGroupAsync(" STORY", progress.Add))));
        Assert.Equal((requests, 1f), (Asked(Archive), progress[^1]));
        ExpectWholeGroup();
    }

    [Theory]
    [InlineData("absent")]
    [InlineData("no zip")]
    [InlineData("climbs out")]
    public void Three_failures_leave_nothing_and_a_later_request_tries_again(string trouble)
    {
        server.Put(Archive, trouble == "no zip" ? Assets : Zip(("../story_assets", Assets)));
        Start(trouble == "absent" ? HandServer.Absent : null);

        Assert.False(stage.Await(Groups.DownloadGroupAsync("story")));
        Assert.Equal(["0/3", "1/3", "2/3"], stage.Errors.Select(line => line[^3..]));
        Assert.Empty(Unpacked);
        Assert.False(File.Exists(Path.Combine(stage.DataFolder, "story_assets")));

        server.Put(Archive, Zip(("story_assets", Assets)));
        Running<AddressableService>().SetBaseCDN(server.Url(""));
        Assert.True(stage.Await(Groups.DownloadGroupAsync("story")));
    }

    [Fact]
    public void A_group_stays_between_runs_until_the_manifest_changes()
    {
        Start();
        stage.Await(Groups.DownloadGroupAsync("story"));
        Files.Write(Path.Combine(AddressableService.GameFolder, "catalog_1_1.json"), "{}");
        Start();
        Assert.True(stage.Await(Groups.DownloadGroupAsync("story")));
        Assert.Equal(1, Asked(Archive));

        stage.PackageManifest("2", "Story");
        Start();
        Assert.True(Groups.IsNeedDownload("story"));
        Assert.Empty(Directory.GetFileSystemEntries(Catalogue.GroupFolder));
    }

    [Fact]
    public void A_group_whose_files_have_gone_is_fetched_again_and_a_kill_meanwhile_does_not_pass_for_success()
    {
        Start();
        stage.Await(Groups.DownloadGroupAsync("story"));
        File.Delete(Path.Combine(Catalogue.GroupFolder, "story_assets"));
        server.Faults.Add(new(Archive) { BytesPerSecond = 2000, Times = 1 });
        _ = Groups.DownloadGroupAsync("story");
        stage.Until(() => Files.SizeOf(Catalogue.GroupFolder) > 0);

        Start();
        Assert.True(Groups.IsNeedDownload("story"));
        Assert.True(stage.Await(Groups.DownloadGroupAsync("story")));
        ExpectWholeGroup();
    }

    [Fact]
    public void The_service_is_ready_only_when_it_knows_what_is_needed()
    {
        Assert.False(Groups.IsServiceReady());
        stage.StartServices();
        stage.Until(Groups.IsServiceReady);

        Assert.True(Groups.IsNeedDownload("story"));
        stage.ExpectNoErrors();
    }

    [Theory]
    [InlineData("{ broken", "story", "Addressable manifest not loaded")]
    [InlineData("""{"groups":null}""", "story", "Failed to parse addressable manifest or manifest is empty")]
    [InlineData("{}", "fonts", "Group 'fonts' not found in manifest")]
    [InlineData("""{"groups":[{"groupName":"story","downloadUrl":"groups/Story.zip","version":"/../../x"}]}""",
        "story", "inside its folder")]
    public void A_manifest_that_is_broken_lacks_the_group_or_leads_outside_fetches_nothing(
        string manifest, string group, string error)
    {
        Files.Write(Path.Combine(Folders.Packaged, "ab_info.json"), manifest);
        Start();

        Assert.False(stage.Await(Groups.DownloadGroupAsync(group)));
        stage.ExpectLogged(error);
        Assert.Empty(server.Requests);
    }

    [Fact]
    public void A_themed_element_shows_its_asset_or_hides()
    {
        Start();
        stage.AddFiles(("Snow/flake.svg", Dot), ("theme/default.config", """
            <FeatureThemeConfig ThemeName="Winter">
              <listElements><item key="home_sky" asset="Snow/flake"/><item key="home_sky" asset="other"/></listElements>
            </FeatureThemeConfig>
            """));
        var themes = Running<FeatureThemeService>();
        Assert.Empty(themes.GetElements(""));
        themes.SetTheme("");
        stage.Until(themes.IsServiceActive);

        stage.ExpectNoErrors();
        Assert.Equal(2, themes.GetElements("home_").Count);
        Assert.Equal(8, new SceneObject("Sky").Add(new Themed { key = "home_sky" }).Shown!.Size.X);
        Assert.False(new SceneObject("Sea").Add(new FeatureThemeElementController { key = "home_sea" }).Owner.ActiveSelf);
    }

    [Fact]
    public void A_picture_by_key_waits_for_the_service_and_ignores_an_unknown_key()
    {
        var picture = new SceneObject("Badge").Add<AddressableSpriteController>();
        picture.AssetKey = Stage.Sources.Index.Paths.First(path => path.EndsWith(".svg"));
        stage.Step(3);
        stage.StartServices();
        stage.Until(() => picture.Img.Sprite is not null);

        picture.AssetKey = "no such picture";
        stage.Advance(0.1);
        Assert.NotNull(picture.Img.Sprite);
        stage.ExpectNoErrors();
    }

    sealed class Themed : FeatureThemeElementController
    {
        public Sprite? Shown { get; private set; }

        public override void UpdateUI() => Shown = GetAsset<Sprite>();
    }
}
