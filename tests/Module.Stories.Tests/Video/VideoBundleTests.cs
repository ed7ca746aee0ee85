using System.Text;
using Pivran.Manager.Story.VideoStory;

namespace Pivran.Manager.Story.Tests;

public sealed class VideoBundleTests : VideoReaderTest
{
    [Theory]
    [InlineData("story/word/5.json", null, "five")]
    [InlineData("activity/word/5.json", null, "five")]
    [InlineData("story/word/15.json", null, "Word_5")]
    [InlineData("story/word/5.json", """{"words":[7]}""", "Word_5")]
    [InlineData("story/word/5.json", """{"words":[5]}""", "five")]
    [InlineData("story/word/5.json", "{}", "five")]
    public void A_word_is_found_by_its_whole_number_unless_a_list_leaves_it_out(string wordFile, string? list, string text)
    {
        WriteBundle(0);
        files.Remove("story/word/1.json");
        Put("story/12_page_1.json", """{"fontsize":"large","text":[{"word_id":5}]}""");
        Put(wordFile, """{"word_id":5,"text":"five"}""");
        if (list is not null) Put("story/word.json", list);

        Assert.Equal(text, Load(0)!.TextBlocks.Single().WordData!.Text);
    }

    [Fact]
    public void Page_eleven_is_not_page_one_and_a_damaged_page_file_costs_only_its_text()
    {
        WriteBundle([.. Enumerable.Repeat(1, 11)]);
        Put("story/12_page_2.json", "<html>");

        Assert.Equal("Sentence 100", Load(0)!.TextBlocks.Single().WordData!.Text);
        Assert.Equal("Sentence 200", Load(10)!.TextBlocks.Single().WordData!.Text);
        Assert.Equal((PageFrames + First, 0), (Load(1)!.Slice.StartTimeFrame, Load(1)!.TextBlocks.Count));
        Assert.Null(Load(11));
    }

    [Theory]
    [InlineData("a cat", "CAT", 2, 4, "a CAT")]
    [InlineData("a cat", "TIGER", 2, 4, "a TIG")]
    [InlineData("a cat", "O", 2, 4, "a Oat")]
    [InlineData("a cat", "CAT", 2, 5, "a cat")]
    [InlineData("a\r\ncat", "CAT", 2, 4, "a\nCAT")]
    public void A_timing_writes_its_word_over_its_place(string text, string word, int first, int last, string rebuilt) =>
        Assert.Equal(rebuilt, VideoStoryDataConverter.ReconstructTextFromSyncData([new(word, 0, 1, first, last)], text));

    void Put(string name, string content) => files[name] = Encoding.UTF8.GetBytes(content);

    VideoStoryPage? Load(int pageIndex)
    {
        Files.Write(FilmPath, "film");
        Files.Write(BundlePath, AssetContainer.Pack(StoryId, files.Select(file => (file.Key, file.Value))));
        return stage.Await(new BundleBasedVideoStoryDataProvider(BundlePath, 12).LoadPageAsync(pageIndex));
    }
}
