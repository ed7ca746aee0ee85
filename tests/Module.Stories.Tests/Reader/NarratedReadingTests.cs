using System.Text;
using Pivran.Game.Helper;
using Pivran.Manager.Story.Shared;
using Pivran.Support.NativeBridge;

namespace Pivran.Manager.Story.Tests;

public sealed class NarratedReadingTests : ReaderTest
{
    static AudioSource Voice => World.FindAll<AudioSource>().Single(source => source.Clip?.Name == "0-0");

    [Fact]
    public void Swipes_bring_the_text_blocks_first_and_then_the_next_page_and_a_swipe_back_goes_back()
    {
        Write(3, 2);
        Open();

        SwipeOn();
        SwipeOn();
        Assert.Equal((0, "Cat zero two"), (Book.CurrentPaper, ShownText));
        SwipeOn();
        Assert.Equal(("0-0 0-1 0-2 1-0", "Cat one zero"), (Narrated, ShownText));
        SwipeBack();

        Assert.Equal((0, "Cat zero zero"), (Book.CurrentPaper, ShownText));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_pause_holds_voice_and_colour_together()
    {
        Write(1, 1);
        Open();
        stage.Advance(0.3);

        Choose("PauseButton");
        var heard = Voice.Time;
        stage.Advance(5);
        Assert.Equal(("zero", heard), (LitWord, Voice.Time));

        stage.Tap("ResumeButton");
        stage.Until(() => OpenText.Value.EndsWith("</color>"));
        Assert.Equal(1, Voice.Time, tolerance: 0.05);
    }

    [Fact]
    public void A_paused_story_stays_silent_when_the_window_gets_the_focus_back()
    {
        Write(1);
        Open();
        Choose("PauseButton");
        var heard = Voice.Time;

        PlayAudioHelper.PauseAllAudio();
        PlayAudioHelper.ResumeAllAudio();
        stage.Advance(1);

        Assert.Equal(heard, Voice.Time, tolerance: 0.02);
        stage.Tap("ResumeButton");
        Assert.True(Voice.IsPlaying);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(BlockSeconds)]
    public void A_story_that_the_child_cannot_see_waits(double hiddenAfter)
    {
        Write(1, 1);
        Open();
        Choose("AutoFlipToggle");
        stage.Advance(hiddenAfter);
        var lit = LitWord;

        AppVisibilityState.Set(hidden: true);
        stage.Advance(10);
        Assert.Equal(("0-0", lit, false), (Narrated, LitWord, Voice.IsPlaying));

        AppVisibilityState.Set(hidden: false);
        stage.Until(() => Ends is [{ IsCompleted: true }]);
    }

    [Theory]
    [InlineData("turning")]
    [InlineData("sliding")]
    [InlineData("reading")]
    public void A_story_that_was_ended_does_not_read_on_behind_the_curtain(string page)
    {
        Write(page == "reading" ? 2 : 1, 1);
        Open();
        Choose("AutoFlipToggle");
        if (page == "turning") stage.Until(() => Book.Book.IsTurning);
        if (page == "sliding")
        {
            ShutMenu();
            SwipeDown();
        }

        Choose("EndButton");
        stage.Advance(5);

        Assert.Equal("0-0", Narrated);
    }

    [Fact]
    public void A_slow_frame_does_not_leave_the_colour_behind_the_voice()
    {
        Write(1);
        Open();

        stage.FrameLength = 0.6;
        stage.Until(() => Clock.Delta == Clock.LongestFrame);

        Assert.Equal(("zero", false), (LitWord, OpenText.Value.EndsWith("</color>")));
    }

    [Theory]
    [InlineData("next block", "0-0 0-1")]
    [InlineData("reset", "0-0 0-0")]
    [InlineData("replay", "0-0 0-0")]
    public void Going_on_by_another_way_ends_the_pause_in_the_menu_too(string way, string narrated)
    {
        Write(2, 1);
        Open();
        Choose("PauseButton");
        ShutMenu();

        if (way == "next block") SwipeOn();
        else if (way == "reset") SwipeDown();
        else Choose("ReplayButton");
        stage.Advance(1);

        Assert.Equal(narrated, Narrated);
        Choose("PauseButton");
    }

    [Fact]
    public void A_thing_in_the_picture_answers_only_after_the_narration()
    {
        Write(1, 1);
        Open();
        var cat = stage.PointOf("TouchArea_Cat");

        stage.Tap(cat);
        Assert.DoesNotContain("cat", stage.Sounds);
        Listen();
        stage.Shown("HintEffect");
        stage.Tap(cat);

        Assert.Contains("cat", stage.Sounds);
        var bubble = stage.Shown("FloatingText");
        Assert.Equal("Cat", bubble.GetInChildren<Text>()!.Value);
        stage.Advance(2.1);
        Assert.False(bubble.ActiveSelf);
    }

    [Fact]
    public void A_recording_without_times_is_heard_to_its_end_without_colours()
    {
        Write(1, 1);
        AddJson("100.json", new { word_id = 100, text = "Cat zero zero", audio = new[] { new { link = "0-0.wav" } } });
        Open();

        Assert.Equal("0-0", Narrated);
        stage.Advance(BlockSeconds * 0.8);
        Assert.True(Book.IsNarrationPlaying);
        Assert.DoesNotContain("<color", OpenText.Value);
        stage.Advance(BlockSeconds * 0.4);
        Assert.False(Book.IsNarrationPlaying);
    }

    [Fact]
    public void The_hand_that_swipes_comes_also_to_a_child_who_taps_the_page_to_turn_it()
    {
        Write(1, 1);
        Open();
        Listen();

        // The other hand holds the tablet.
        stage.Press(new Vector2(10, 500), finger: 1);
        for (var taps = 0; taps < 4; taps++)
        {
            stage.Tap(new Vector2(1800, 200));
            stage.Advance(2);
        }

        Assert.True(World.Find<SwipeHint>()!.Owner.Find("Hand")!.ActiveSelf);
    }

    [Theory]
    [InlineData(284)]
    [InlineData(420)]
    public void The_bubble_hides_neither_the_tapped_thing_nor_the_text(int catBottom)
    {
        Write(1);
        var page = Encoding.UTF8.GetString(files["12_page_1.json"]);
        files["12_page_1.json"] = Encoding.UTF8.GetBytes(page.Replace("{750, 284}", $"{{750, {catBottom}}}"));
        Open();
        Listen();

        stage.Tap(stage.PointOf("TouchArea_Cat"));
        stage.Advance(0.5);

        var bubble = stage.Shown("FloatingText").WorldBounds;
        Assert.False(bubble.Overlaps(stage.Shown("TouchArea_Cat").WorldBounds));
        Assert.False(bubble.Overlaps(OpenText.Owner.WorldBounds));
    }

    [Fact]
    public void Auto_flip_reads_the_whole_story_even_when_it_is_switched_on_between_two_blocks()
    {
        Write(2, 0, 2);
        Open();
        stage.Advance(BlockSeconds + 1);

        Choose("AutoFlipToggle");
        stage.Until(() => Ends.Count > 0);

        Assert.Equal("0-0 0-1 2-0 2-1", Narrated);
        Assert.True(Ends is [{ IsCompleted: true, Progress: 3, Total: 3 }]);
        stage.ExpectNoErrors();
    }

    [Theory]
    [InlineData("PauseButton", "ResumeButton")]
    [InlineData("AutoFlipToggle", "AutoFlipToggle")]
    public void An_interrupted_auto_flip_waits_its_two_seconds_anew(string stop, string start)
    {
        Write(1, 1);
        Open();
        Choose("AutoFlipToggle");
        Listen();
        stage.Advance(1.5);

        Choose(stop);
        stage.Advance(10);
        Choose(start);
        stage.Advance(1.9);
        Assert.Equal((0, false), (Book.CurrentPaper, Book.IsPageFlipping));
        stage.Advance(0.2);
        Assert.True(Book.IsPageFlipping);
        stage.Advance(1);
        Assert.Equal(1, Book.CurrentPaper);
    }

    [Fact]
    public void A_page_that_is_read_again_is_not_turned_in_the_middle_of_it()
    {
        Write(3, 1);
        Open();
        SwipeOn();
        SwipeOn();
        Listen();
        SwipeDown();
        stage.Until(() => Narrated == "0-0 0-1 0-2 0-0");

        Choose("AutoFlipToggle");
        stage.Until(() => Book.IsPageFlipping);

        Assert.Equal("0-0 0-1 0-2 0-0 0-1 0-2", Narrated);
    }

    [Theory]
    [InlineData(50)]
    [InlineData(600)]
    public void Auto_flip_waits_for_a_page_that_the_child_holds_then_anew_and_turns_it_once(float dragged)
    {
        Write(1, 1, 1);
        Open();
        Choose("AutoFlipToggle");
        ShutMenu();
        Listen();

        stage.Press(new Vector2(1600, 400));
        stage.Move(new Vector2(1600 - dragged, 400));
        stage.Advance(4);
        Assert.Equal(0, Book.CurrentPaper);
        stage.Release();
        stage.Advance(3.2);

        Assert.Equal((1, "0-0 1-0"), (Book.CurrentPaper, Narrated));
    }

    [Fact]
    public void With_auto_flip_a_swipe_skips_the_remaining_blocks_and_the_next_swipe_counts_too()
    {
        Write(3, 3, 3);
        Open();
        Choose("AutoFlipToggle");
        ShutMenu();

        SwipeOn();
        SwipeOn();

        Assert.Equal((2, "Cat two zero"), (Book.CurrentPaper, ShownText));
    }

    [Fact]
    public void With_auto_flip_a_swipe_back_on_the_last_page_turns_back_and_does_not_end_the_story()
    {
        Write(3, 3);
        Open();
        Choose("AutoFlipToggle");
        ShutMenu();
        SwipeBack();
        Assert.Equal(0, Book.CurrentPaper);

        SwipeOn();
        SwipeBack();

        Assert.Equal((0, "Cat zero zero"), (Book.CurrentPaper, ShownText));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Reading_again_in_the_middle_of_a_turn_begins_at_the_first_page_and_stays_there()
    {
        Write(1, 1, 1, 1, 1, 1, 1);
        Open();
        Choose("AutoFlipToggle");
        stage.Until(() => Book is { CurrentPaper: 5, IsPageFlipping: true });

        Choose("ReplayButton");
        stage.Advance(1.2);

        Assert.EndsWith("5-0 0-0", Narrated);
        Assert.Equal((0, "Cat zero zero"), (PageSeenAt(1700), ShownText));
        SwipeOn();
        Assert.Equal("Cat one zero", ShownText);
        stage.ExpectNoErrors();
    }
}
