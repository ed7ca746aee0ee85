using Pivran.Manager.Story.IconStory;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.Tests;

public sealed class IconPageFileTests : PageTest
{
    const string Page = """
        {"fontsize":"large","line_height":50,"image":[{"word_id":7}],
         "text":[{"word_id":7,"config_image":[
           {"word_id":9,"image_width":90,"image_height":80,"position_num":[2,1]},
           {"word_id":9,"position_num":[]},{"word_id":12}]}]}
        """;

    [Fact]
    public void A_bad_value_costs_only_itself_and_each_picture_is_paired_with_its_word()
    {
        var provider = Open(Page, """{"text":"the cat","audio":[{"sync_data":[{"w":"CAT","ts":4,"te":6}]}]}""");

        var page = stage.Await(provider.LoadPageAsync(0))!;

        Assert.Equal((1, 0, 50), (page.PageIndex, page.FontSize, page.LineHeight));
        Assert.Single(stage.Errors, error => error.StartsWith("[ICON_PIPELINE] JSON Error: "));
        stage.ExpectLogged("[ICON_PIPELINE] Loading 3 words: 7, 9, 12");
        Assert.Equal("12", provider.StoryMetadata!.StoryId);
        var block = Assert.Single(page.TextBlocks);
        Assert.Equal(("the CAT", "the CAT"), (block.WordData!.Text, page.Elements[0].WordData!.Text));
        Assert.Equal([("cat", 2, 90f, true), ("cat", 0, 0f, true), ("IconWord_12", 0, 0f, false)],
            block.IconWords.Select(icon => (icon.Word.Text, icon.PositionNum, icon.Width, icon.IconSprite is not null)));
    }

    [Theory]
    [InlineData("null", "{}")]
    [InlineData("no page at all", "{}")]
    [InlineData("""{"fontsize":40,"text":[{"word_id":7""", "{}")]
    [InlineData(Page, """{"audio":[{"sync_data":[{"w":"timed, but not written"}]}]}""")]
    public void A_page_that_cannot_be_made_out_is_none(string page, string sentence) =>
        Assert.Null(stage.Await(Open(page, sentence).LoadPageAsync(0)));

    [Theory]
    [InlineData("the cat sat", 4, 5, "the CAt sat")]
    [InlineData("the cat sat", 4, 10, "the CAT sat")]
    [InlineData("the cat sat", 4, 11, "the cat sat")]
    [InlineData("the cat sat", -1, 2, "the cat sat")]
    [InlineData("a\r\ncat", 2, 4, "a\nCAT")]
    public void The_timings_are_written_over_the_text(string text, int first, int last, string expected) => Assert.Equal(expected,
        IconStoryDataConverter.ReconstructTextFromSyncData(
            [new SyncDataMetadata { Word = "CAT", IndexStart = first, IndexEnd = last }], text));

    BundleBasedIconStoryDataProvider Open(string page, string sentence)
    {
        var provider = new BundleBasedIconStoryDataProvider(WriteBundle(("12_page_1.json", page), ("7.json", sentence),
            ("9.json", """{"text":"cat","image":[{"link":"a/b/cat.svg"}]}"""), ("cat.svg", Picture)), "12");
        stage.Await(provider.LoadManifestAsync());
        return provider;
    }
}
