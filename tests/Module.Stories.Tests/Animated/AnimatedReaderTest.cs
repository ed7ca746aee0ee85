using System.Text;
using Newtonsoft.Json.Linq;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.Tests;

/// <summary>
/// What both animated readers must do. On each page the cat is a square of the page's own red, which slides from the left
/// into the page's middle in <see cref="SlideSeconds"/>. Its word has the id 50 plus the page's index.
/// </summary>
public abstract class AnimatedReaderTest : ReaderTest
{
    protected const double SlideSeconds = 1;

    protected static readonly Vector2 Start = new(589, 578), Middle = new(990, 578);

    protected bool IsPlaying => ((AnimatedBookController)Book).IsAnimationPlaying;

    protected bool HasStar =>
        Book.Book.FrontOf(Book.CurrentPaper)!.GetAllInChildren<TouchAreaView>().Exists(area => area.IsHintActive);

    [Fact]
    public void A_page_is_narrated_then_plays_once_and_again_after_the_word_of_a_tap()
    {
        WriteAnimated(1, 1);
        Open();

        stage.Tap(Middle);
        stage.Advance(BlockSeconds - 0.2);
        Assert.Equal(0, CatSeenAt(Start));
        Assert.False(IsPlaying);

        stage.Until(() => IsPlaying);
        stage.Tap(Middle);
        Assert.False(HasStar);
        Listen();
        Assert.Equal(0, CatSeenAt(Middle));
        Assert.Null(CatSeenAt(Start));
        Assert.True(HasStar);
        Assert.DoesNotContain("cat", stage.Sounds);

        stage.Tap(Middle);
        var tappedAt = Clock.Time;
        stage.Until(() => IsPlaying);
        Assert.Equal(0.5, Clock.Time - tappedAt, 0.1);
        stage.Tap(Middle);
        stage.Until(() => !IsPlaying);
        Assert.Equal(0.5 + SlideSeconds, Clock.Time - tappedAt, 0.1);
        Assert.Single(stage.Sounds, "cat");
        Assert.False(HasStar);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Between_two_sentences_a_tap_does_not_start_what_the_story_has_yet_to_reach()
    {
        WriteAnimated(2);
        Open();
        stage.Advance(BlockSeconds + 0.5);

        stage.Tap(Middle);
        stage.Advance(1);
        Assert.False(IsPlaying);
        Assert.DoesNotContain("cat", stage.Sounds);

        SwipeOn();
        stage.Until(() => IsPlaying);
    }

    [Fact]
    public void A_page_that_turns_by_itself_lets_a_tapped_animation_end()
    {
        WriteAnimated(1, 1);
        Open();
        Choose("AutoFlipToggle");
        ShutMenu();
        stage.Until(() => HasStar);
        stage.Advance(1.7);

        stage.Tap(Middle);
        stage.Until(() => IsPlaying);
        stage.Until(() => !IsPlaying);
        Assert.Equal(0, CatSeenAt(Middle));
        stage.Until(() => Book.CurrentPaper == 1, seconds: 5);
    }

    [Fact]
    public void A_pause_holds_an_animation_together_with_its_sounds()
    {
        WriteAnimated(1);
        Open();
        stage.Until(() => IsPlaying);
        stage.Advance(SlideSeconds / 4);

        Choose("PauseButton");
        stage.Advance(3 * SlideSeconds);
        Assert.True(IsPlaying);
        Choose("ResumeButton");
        stage.Advance(SlideSeconds);
        Assert.False(IsPlaying);
    }

    [Fact]
    public void A_swipe_to_the_next_text_ends_a_pause_so_that_it_is_read()
    {
        WriteAnimated(2);
        Open();
        Choose("PauseButton");
        ShutMenu();

        SwipeOn();
        Listen();
        Assert.Equal("0-0 0-1", Narrated);
        Assert.True(HasStar);
    }

    [Fact]
    public void A_tap_on_an_animation_ends_a_pause_so_that_it_plays()
    {
        WriteAnimated(1);
        Open();
        Listen();
        Choose("PauseButton");
        ShutMenu();

        stage.Tap(Middle);
        stage.Until(() => IsPlaying);
        stage.Until(() => !IsPlaying);
    }

    [Fact]
    public void Every_page_of_eight_shows_its_own_animation_text_and_star_both_ways_and_after_fast_turning()
    {
        WriteAnimated(1, 1, 1, 1, 1, 1, 1, 1);
        Open();
        ExpectPage(0);
        for (var page = 1; page < 8; page++)
        {
            SwipeOn();
            ExpectPage(page);
        }

        for (var page = 6; page >= 4; page--)
        {
            SwipeBack();
            ExpectPage(page);
        }

        for (var turns = 0; turns < 4; turns++) SwipeBack();
        ExpectPage(0);
        while (Book.CurrentPaper < 6) SwipeOn();
        ExpectPage(6);
        stage.ExpectNoErrors();

        void ExpectPage(int page)
        {
            stage.Step();
            Assert.Equal(page, CatSeenAt(Start));
            stage.Until(() => HasStar);
            Assert.Equal(page, CatSeenAt(Middle));
            Assert.Equal(page, PageSeenAt(960));
            Assert.EndsWith($"{page}-0", Narrated);
        }
    }

    [Fact]
    public void An_animation_of_a_page_that_was_left_reset_or_replayed_neither_ends_the_next_narration_nor_locks_taps()
    {
        WriteAnimated(1, 1, 1, 1);
        Open();
        foreach (var leave in new Action[] { SwipeOn, SwipeOn, SwipeDown, () => Choose("ReplayButton") })
        {
            stage.Until(() => IsPlaying);
            var sounds = Narrated;
            leave();
            stage.Until(() => Narrated != sounds);
            stage.Advance(BlockSeconds - 0.3);
            Assert.True(Book.IsNarrationPlaying);
            Assert.False(IsPlaying || HasStar);
        }

        Listen();
        stage.Tap(Middle);
        Assert.Contains("cat", stage.Sounds);
    }

    [Fact]
    public void An_animation_that_a_recording_cuts_short_goes_back_to_its_start()
    {
        WriteAnimated(1);
        Open(StoryMode.Speaking);
        stage.Until(() => IsPlaying);
        stage.Advance(SlideSeconds / 2);
        Assert.Null(CatSeenAt(Start));

        Book.Book.FrontOf(0)!.Get<IPageView>()!.InterruptCurrentTextBlock();
        stage.Step();
        Assert.Equal(0, CatSeenAt(Start));
        Assert.False(IsPlaying);
    }

    [Theory]
    [InlineData("animation")]
    [InlineData("word")]
    [InlineData("page")]
    public void A_damaged_page_is_passed_and_the_story_read_to_its_end(string damaged)
    {
        WriteAnimated(1, 1, 1);
        var file = damaged switch { "animation" => AnimationFile(1), "word" => "51.json", _ => $"{StoryId}_page_2.json" };
        files[file] = files[file][..^30];
        Open();
        Choose("AutoFlipToggle");

        stage.Until(() => Ends.Count == 1);
        Assert.True(Ends[0].IsCompleted);
    }

    [Fact]
    public void A_bundle_that_does_not_open_is_reported()
    {
        Files.Write(BundlePath, "no archive"u8.ToArray());
        Show();

        stage.Until(() => failedSteps is ["load_manifest"]);
        Assert.False(wasShown);
    }

    [Fact]
    public void The_last_recording_of_a_word_counts_and_an_unlisted_word_is_a_placeholder()
    {
        WriteAnimated(2);
        Change("100.json", word => ((JArray)word["audio"]!).AddFirst(JObject.Parse("""{"link":"cat.wav"}""")));
        AddText("word.json", """{"words":[50,100]}""");
        Open();

        Assert.Equal("0-0", stage.Sounds[^1]);
        SwipeOn();
        Assert.Equal("Word_101", ShownText);
    }

    [FilmFact]
    public void Without_the_narrator_every_block_is_shown_in_silence_also_after_a_reset()
    {
        WriteAnimated(2, 1);
        OpenFilmed(StoryMode.SpeakingWithoutNarration);
        Assert.Equal("Cat zero zero", ShownText);
        SwipeOn();
        Assert.Equal("Cat zero one", ShownText);
        SwipeDown();
        stage.Advance(1);
        Assert.Equal("Cat zero zero", ShownText);
        SwipeOn();
        Assert.Equal("Cat zero one", ShownText);
        SwipeOn();
        stage.Tap(Middle);
        stage.Advance(1);

        Assert.Equal("Cat one zero", ShownText);
        Assert.Equal(1, CatSeenAt(Start));
        Assert.Equal("", Narrated);
    }

    [FilmFact]
    public void Filmed_with_the_narrator_a_page_is_complete_without_its_animation()
    {
        WriteAnimated(1);
        OpenFilmed(StoryMode.SpeakingWithNarration);

        Listen();
        Assert.Equal(0, CatSeenAt(Start));
    }

    protected static string RedOf(int page) => $"#{255 - 20 * page:X2}0000";

    /// <summary>The file that holds the movement of a page.</summary>
    protected abstract string AnimationFile(int page);

    /// <summary>Writes the movement of a page, and enters it into the cat's word and page item.</summary>
    protected abstract void AddAnimation(int page, JObject word, JToken item);

    protected void WriteAnimated(params int[] blocksOfPages)
    {
        Write(blocksOfPages);
        for (var page = 0; page < blocksOfPages.Length; page++)
        {
            AddWord(50 + page, "Cat", "cat");
            Change($"{StoryId}_page_{page + 1}.json", file => Change($"{50 + page}.json", word =>
            {
                var item = file["image"]![0]!;
                item["type"] = "animation";
                item["word_id"] = 50 + page;
                AddAnimation(page, word, item);
            }));
        }
    }

    protected void AddText(string name, string text) => files[name] = Encoding.UTF8.GetBytes(text);

    protected void Change(string name, Action<JObject> change)
    {
        var json = JObject.Parse(Encoding.UTF8.GetString(files[name]));
        change(json);
        AddText(name, json.ToString());
    }

    /// <summary>The page whose cat is drawn at a point, a little above the star.</summary>
    protected int? CatSeenAt(Vector2 point) =>
        stage.ColorAt(point.X - 30, point.Y + 80) is { B: < 0.1f, R: var red } ? (int)MathF.Round((1 - red) * 255 / 20) : null;
}
