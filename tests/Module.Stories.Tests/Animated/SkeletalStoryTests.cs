using Newtonsoft.Json.Linq;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.Tests;

public sealed class SkeletalStoryTests : AnimatedReaderTest
{
    protected override string ScreenName => "AnimationSpineStoryScreenCanvas";

    int BlocksShown => Book.Book.FrontOf(Book.CurrentPaper)!.GetAllInChildren<TextBlockView>()
        .Count(block => block.Owner.Require<CanvasGroup>().Alpha > 0);

    [Fact]
    public void The_movement_calls_up_blocks_and_sounds_and_a_tap_on_it_tells_the_page_again()
    {
        WriteAnimated(2, 1);
        files["purr.wav"] = SilentWave(0.2);
        WriteSkeleton(0, seconds: 4, "0 audio_0", "0.5 audio_1", "1 sound_x purr.wav", "2 audio_3", "2.2 audio_x", "3 audio_2");
        Open();

        stage.Advance(0.4);
        Assert.Equal((0, ""), (BlocksShown, Narrated));
        stage.Advance(1);
        SwipeOn();
        Assert.Equal((1, "0-0"), (BlocksShown, Narrated));
        Assert.Contains("purr", stage.Sounds);
        stage.Until(() => !IsPlaying);
        Assert.Equal((2, "0-0 0-1"), (BlocksShown, Narrated));
        Assert.True(Book.IsNarrationPlaying);
        Listen();

        stage.Tap(Middle);
        stage.Until(() => IsPlaying);
        Assert.Equal(0, BlocksShown);
        stage.Until(() => Narrated == "0-0 0-1 0-0");
        SwipeOn();
        Assert.Equal(1, Book.CurrentPaper);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_pause_holds_the_movement_and_with_it_the_next_sentence()
    {
        WriteAnimated(2);
        WriteSkeleton(0, seconds: 4, "0 audio_1", "2 audio_2");
        Open();

        Choose("PauseButton");
        stage.Advance(6);
        Assert.Equal("0-0", Narrated);
        Choose("ResumeButton");
        Listen();
        Assert.Equal("0-0 0-1", Narrated);
    }

    [Fact]
    public void A_pause_during_the_word_of_a_tap_holds_the_retelling_so_that_no_sentence_is_skipped()
    {
        WriteAnimated(2);
        WriteSkeleton(0, seconds: 4, "0.5 audio_1", "3 audio_2");
        Open();
        Listen();
        var page = Book.Book.FrontOf(0)!.Get<IPageView>()!;

        stage.Tap(Middle);
        page.PauseNarration();
        stage.Advance(6);
        Assert.Equal((0, "0-0 0-1"), (BlocksShown, Narrated));
        page.ResumeNarration();
        stage.Until(() => !IsPlaying);
        Assert.Equal("0-0 0-1 0-0 0-1", Narrated);
    }

    [Fact]
    public void A_story_that_was_ended_calls_up_no_further_sentence()
    {
        WriteAnimated(2);
        WriteSkeleton(0, seconds: 4, "0 audio_1", "2 audio_2");
        Open();

        Choose("EndButton");
        stage.Advance(4);
        Assert.Equal("0-0", Narrated);
    }

    [Fact]
    public void A_block_that_is_only_heard_leaves_no_empty_card_on_the_page()
    {
        WriteAnimated(1);
        Change("100.json", word => word["text"] = "");
        Open();

        stage.Advance(BlockSeconds / 2);
        Assert.Equal((0, "0-0"), (BlocksShown, Narrated));
        Listen();
    }

    [Fact]
    public void A_page_whose_events_leave_out_its_last_block_can_be_turned_and_counts_as_heard()
    {
        WriteAnimated(2, 1);
        WriteSkeleton(0, seconds: 1, "0 audio_1");
        Open();

        Listen();
        SwipeOn();
        Assert.Equal(1, Book.CurrentPaper);
        Listen();
        Assert.True(Progress.IsListeningCompleted(StoryId));
    }

    [Fact]
    public void A_skeleton_without_animations_counts_as_played()
    {
        WriteAnimated(1);
        AddText(AnimationFile(0), "picture cat0");
        Open();

        Listen();
        stage.ExpectNoErrors();
    }

    [Fact]
    public void In_the_speaking_mode_the_child_brings_each_block_whatever_the_events_say()
    {
        WriteAnimated(2);
        WriteSkeleton(0, seconds: 1, "0 audio_1", "0.5 audio_2");
        Open(StoryMode.Speaking);

        stage.Advance(4);
        Assert.Equal("0-0", Narrated);
        SwipeOn();
        stage.Until(() => IsPlaying);
        stage.Advance(2);
        Assert.Equal((1, "0-0 0-1"), (BlocksShown, Narrated));
    }

    [Fact]
    public void A_blinking_star_gets_the_tap_first_and_then_an_animation_before_any_higher_thing()
    {
        WriteAnimated(1);
        AddWord(2, "Dog", "dog");
        Change($"{StoryId}_page_1.json", page =>
        {
            page["image"]![0]!["touch"]![0]!["star_position"] = "{}";
            ((JArray)page["image"]!).Add(JObject.Parse("""
                {"type":"layout","word_id":2,"z_order":9,
                 "touch":[{"boundingbox":"{{750,284},{200,200}}","star_position":"{1,1}"}]}
                """));
        });
        Open();
        Listen();

        stage.Tap(Middle);
        Assert.Equal("dog", stage.Sounds[^1]);
        stage.Advance(1);
        stage.Tap(Middle);
        Assert.Equal("cat", stage.Sounds[^1]);
    }

    [Fact]
    public void The_next_star_waits_until_the_tapped_thing_has_acted_and_the_page_takes_taps_again()
    {
        WriteAnimated(1);
        AddWord(2, "Dog", "dog");
        Change($"{StoryId}_page_1.json", page => ((JArray)page["image"]!).Add(JObject.Parse("""
            {"type":"layout","word_id":2,"star_order":1,
             "touch":[{"boundingbox":"{{1300,284},{200,200}}","star_position":"{1,1}"}]}
            """)));
        Open();
        Listen();

        stage.Tap(Middle);
        stage.Step();
        Assert.False(HasStar);
        stage.Until(() => IsPlaying);
        Assert.False(HasStar);
        stage.Until(() => !IsPlaying);
        stage.Step();
        Assert.True(HasStar);
    }

    protected override string AnimationFile(int page) => $"anim/cat{page}.skeleton";

    protected override void AddAnimation(int page, JObject word, JToken item)
    {
        word["spine"] = JArray.Parse($$"""[{"link_asset":"{{AnimationFile(page)}}"}]""");
        AddText($"cat{page}.svg", $"""
            <svg xmlns="http://www.w3.org/2000/svg" width="390" height="390">
              <rect width="390" height="390" fill="{RedOf(page)}"/>
            </svg>
            """);
        WriteSkeleton(page, SlideSeconds);
    }

    void WriteSkeleton(int page, double seconds, params string[] events) => AddText(AnimationFile(page), $"""
        picture cat{page}
        animation Idle 1
        animation Action {seconds}
          cut
          body x linear -685 25%:-600 50%:-400 75%:-200 0
        {string.Concat(events.Select(line => $"  event {line}\n"))}
        """);
}
