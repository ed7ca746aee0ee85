using Pivran.Manager.Story.Shared;
using Pivran.Manager.Story.StaticStory;

namespace Pivran.Manager.Story.Tests;

public sealed class StaticPageFileTests : PageTest
{
    const string FullPage = """
        {"bg_img":{"path":"art/bg.svg","position":"{850, 384}"},"highlight_color":"{255,0,0}","fontsize":44,"unknown":1,
         "text":[null,{"word_id":101,"boundingbox":"{{100, 50}, {1500, 90}}"},{"word_id":7}],
         "image":[null,{"type":"image","word_id":101,"position":"{400, 300}","contentsize":"{200, 100}"},
          {"type":"Image","word_id":8,"z_order":2,"star_order":1,"touch":[null,
            {"boundingbox":"{{600, 300}, {200, 150}}","star_position":"{700, 375}","vertices":null},
            {"star_position":"{}","vertices":["{1,2}","bad","{3,4}"]}]}]}
        """;

    const string Cat = """
        {"word_id":101,"text":"The cat.","image":[null,{"link":"bg.svg"}],
         "audio":[null,{"link":"lost.ogg","sync_data":[null,{"w":"cat.","s":300,"e":700,"ts":4,"te":7}]},{"link":"other.ogg"}]}
        """;

    [Fact]
    public void A_page_is_put_together_from_its_files_and_shows_although_some_are_missing_or_have_empty_entries()
    {
        var provider = Open(("12_page_1.json", FullPage), ("12_page_2.json", "{}"), ("13_page_3.json", "{}"),
            ("101.json", Cat), ("bg.svg", Picture));

        Assert.Equal(["page_0", "page_1"], stage.Await(provider.LoadManifestAsync())!.PageAssetNames);
        var page = stage.Await(provider.LoadPageAsync(0))!;

        Assert.Equal((1, 44, Red, Color.Black), (page.PageIndex, page.FontSize, page.HighlightColor, page.NormalColor));
        Assert.Equal((new Vector2(40, 20), new Vector2(850, 384)), (page.BackgroundImageSprite!.Size, page.BackgroundPosition));
        Assert.Equal(["The cat.", "Word_7"], page.TextBlocks.Select(block => block.WordData!.Text));
        Assert.Equal([new SyncData("cat.", 300, 700, 4, 7)], page.TextBlocks[0].WordData!.SyncData);
        Assert.Equal(new Rect(400, 300, 200, 100), page.Images[0].ImageRect);
        Assert.Same(page.BackgroundImageSprite, page.Images[0].ImageSprite);
        var element = Assert.Single(page.Elements);
        Assert.Equal(("Element_8", 2, 1), (element.WordData!.Text, element.ZOrder, element.StarOrder));
        Assert.Equal([true, false], element.TouchAreas.Select(area => area.IsStarHint));
        Assert.Equal([new(1, 2), new(3, 4)], element.TouchAreas[1].TouchVertices);
        Assert.Empty(stage.Await(provider.LoadPageAsync(1))!.TextBlocks);
    }

    [Theory]
    [InlineData("null")]
    [InlineData("no page at all")]
    [InlineData("""{"text":[{"word_id":1""")]
    public void A_damaged_page_is_none_and_the_next_one_loads(string damaged)
    {
        var provider = Open(("12_page_1.json", damaged), ("12_page_2.json", "{}"));
        stage.Await(provider.LoadManifestAsync());

        Assert.Null(stage.Await(provider.LoadPageAsync(0)));
        stage.ExpectLogged("[BUNDLE_PROVIDER] Failed to load metadata for page 0");
        Assert.NotNull(stage.Await(provider.LoadPageAsync(1)));
    }

    [Fact]
    public void A_bundle_that_is_missing_or_has_no_pages_gives_no_manifest_and_no_page()
    {
        foreach (var provider in new[] { Open(("101.json", Cat)), new("nowhere.bundle", "12") })
        {
            Assert.Null(stage.Await(provider.LoadManifestAsync()));
            Assert.Null(stage.Await(provider.LoadPageAsync(0)));
        }

        stage.ExpectLogged("[STORY_PIPELINE] Không thể load bundle: nowhere.bundle");
        stage.ExpectLogged("[BUNDLE_PROVIDER] Provider not initialized. Call LoadManifestAsync first.");
    }

    [Fact]
    public void Pages_that_are_preloaded_after_the_story_was_left_do_not_open_its_bundle_again()
    {
        var provider = Open(("12_page_1.json", FullPage), ("12_page_2.json", FullPage), ("bg.svg", Picture));
        stage.Await(provider.LoadManifestAsync());
        var underWay = provider.LoadPageAsync(0);

        AssetBundleHelper.Instance.UnloadAllBundles();

        Assert.Null(stage.Await(underWay));
        Assert.Null(stage.Await(provider.GetPageMetadataAsync(1)));
        Assert.Single(stage.Logged, entry => entry.Text.Contains("bundle from") || entry.Text.Contains("từ file"));
    }

    [Fact]
    public void Made_up_pages_are_found_by_their_own_index()
    {
        var story = new MockStoryContentData { Pages = [new() { PageIndex = 1 }, new() { PageIndex = 2 }] };
        var provider = new MockStaticStoryContentDataProvider(story);

        Assert.Equal(["1", "2"], stage.Await(provider.LoadManifestAsync())!.PageAssetNames);
        Assert.Null(stage.Await(provider.LoadPageAsync(0)));
        Assert.Equal(1, stage.Await(provider.LoadPageAsync(1))!.PageIndex);
        Assert.Null(stage.Await(provider.LoadPageAsync(2)));
        Assert.Equal(["[MockData] Page index 2 is out of bounds."], stage.Errors);
    }

    [Theory]
    [InlineData("{12.5, 30}", 12.5f)]
    [InlineData("12,30", 12f)]
    [InlineData("{1,2,3}", null)]
    [InlineData("{NaN,30}", null)]
    [InlineData("{}", null)]
    [InlineData(null, null)]
    public void A_point_has_exactly_two_numbers(string? text, float? x) =>
        Assert.Equal(x is null ? null : new Vector2(x.Value, 30), DataParsingUtils.StringToVector2(text));

    [Theory]
    [InlineData("{255,0,0},{0,0,x}", 1)]
    [InlineData("{510,0,0}", 2)]
    [InlineData("{255,128}", 0)]
    public void A_colour_begins_with_three_numbers(string text, float red) =>
        Assert.Equal(new Color(red, 0, 0), DataParsingUtils.StringToColor(text));

    [Fact]
    public void A_rectangle_has_exactly_four_numbers()
    {
        Assert.Equal(new Rect(-5.5f, 0, 10, 20), DataParsingUtils.StringToRect("{{-5.5,0},{10,20}}"));
        Assert.Equal(default, DataParsingUtils.StringToRect("1e3,2,3,4"));
        Assert.Equal(default, DataParsingUtils.StringToRect("๑,2,3,4"));
        stage.ExpectLogged("Malformed bounding box string found: '1e3,2,3,4'. Expected 4 numbers.");
        stage.ExpectLogged("Could not parse bounding box string: '๑,2,3,4'. Error: ");
    }

    BundleBasedStaticStoryDataProvider Open(params (string Name, string Text)[] files) => new(WriteBundle(files), "12");
}
