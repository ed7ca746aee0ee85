using System.Text;
using Pivran.Manager.Story.IconStory;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.Tests;

/// <summary>Where the icon reader differs from the static one. In every sentence a picture stands for "Cat".</summary>
public sealed class IconReaderTests : ReaderTest
{
    protected override string ScreenName => "IconStoryScreenCanvas";

    SceneObject Icon => OpenText.Owner.Parent!.Find("IconWord_Cat")!;
    bool IconShowsWord => Icon.Find("Label")!.Require<CanvasGroup>().Alpha == 1;

    [Theory]
    [InlineData(StoryMode.Reading)]
    [InlineData(StoryMode.Speaking)]
    [InlineData(StoryMode.SpeakingWithNarration)]
    [InlineData(StoryMode.SpeakingWithoutNarration)]
    public void In_every_mode_a_picture_turns_into_its_word_and_things_beneath_it_stay_quiet(StoryMode mode)
    {
        WriteIcons(2, 1);
        Replace("12_page_1.json", "{{750, 284}, {200, 200}}", "{{0, 0}, {1700, 768}}");
        Open(mode);
        stage.Advance(BlockSeconds + 0.1);
        Assert.Equal("xxxx zero zero", ShownText);

        TapOn(Icon);

        Assert.True(IconShowsWord);
        Assert.Single(stage.Sounds, name => name == "cat");

        TapOn(Icon.Find("Label")!);

        Assert.False(IconShowsWord);
        Assert.DoesNotContain(stage.Logged, entry => entry.Text.Contains("was clicked"));
    }

    [Theory]
    [InlineData(StoryMode.Reading)]
    [InlineData(StoryMode.Speaking)]
    public void Nothing_answers_while_the_narrator_reads(StoryMode mode)
    {
        WriteIcons(1);
        Open(mode);

        stage.Tap(stage.PointOf("TouchArea_Cat"));
        TapOn(Icon);

        Assert.False(IconShowsWord);
        Assert.DoesNotContain(stage.Logged, entry => entry.Text.Contains("was clicked"));
    }

    [Fact]
    public void Things_in_the_picture_answer_although_the_reading_is_filmed()
    {
        WriteIcons(1);
        Open(StoryMode.SpeakingWithoutNarration);

        TapOn(stage.Shown("TouchArea_Cat"));

        Assert.Equal("cat", stage.Sounds[^1]);
        Assert.Equal("Cat", stage.Shown("FloatingText").GetInChildren<Text>()!.Value);
    }

    [Fact]
    public void On_a_page_without_text_things_answer_at_once_and_a_hand_shows_the_way_on()
    {
        WriteIcons(0, 1);
        Open();

        TapOn(stage.Shown("TouchArea_Cat"));
        Assert.Equal("cat", stage.Sounds[^1]);

        stage.Advance(10);
        Assert.True(stage.Shown("SwipeHint").Find("Hand")!.ActiveSelf);
    }

    [Fact]
    public void A_swipe_to_the_next_block_does_not_end_a_pause()
    {
        WriteIcons(2);
        Open();
        Choose("PauseButton");
        ShutMenu();
        var resumed = stage.Hear<StoryResumedEvent>();

        SwipeOn();
        stage.Advance(2 * BlockSeconds);

        Assert.Equal("xxxx zero one", ShownText);
        Assert.True(Book.IsNarrationPlaying);
        Assert.Empty(resumed);
    }

    [Fact]
    public void A_long_story_reads_to_its_end_past_a_damaged_page_and_each_page_has_its_own_picture()
    {
        WriteIcons(1, 1, 1, 1, 1, 1, 1, 1);
        files["12_page_7.json"] = files["12_page_7.json"][..150];
        Open();

        for (var page = 0; page < 8; page++)
        {
            Listen();
            Assert.Equal(page == 6 ? 0 : 1, Book.Book.FrontOf(page)!.GetAllInChildren<ClickableIconWord>().Count);
            if (page != 6)
            {
                Assert.False(IconShowsWord);
                TapOn(Icon);
                Assert.True(IconShowsWord);
            }

            SwipeOn();
        }

        Assert.Equal("0-0 1-0 2-0 3-0 4-0 5-0 7-0", Narrated);
        Assert.True(Assert.Single(Ends).IsCompleted);
        Assert.Single(stage.Logged, entry => entry.Text.Contains("[ICON_CACHE] Unloading page 2."));
    }

    void WriteIcons(params int[] blocksOfPages)
    {
        const string Box = "\"boundingbox\":\"{{350";
        const string Icons = """ "config_image":[{"word_id":1,"image_width":90,"image_height":90,"position_num":[1]}], """;

        Write(blocksOfPages);
        for (var page = 1; page <= blocksOfPages.Length; page++) Replace($"12_page_{page}.json", Box, Icons + Box);
    }

    void Replace(string file, string old, string with) =>
        files[file] = Encoding.UTF8.GetBytes(Encoding.UTF8.GetString(files[file]).Replace(old, with));

    void TapOn(SceneObject thing)
    {
        stage.Tap(stage.PointOf(thing));
        stage.Advance(1.1);
    }
}
