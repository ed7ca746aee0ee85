using Pivran.Config;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Story.Shared;
using Pivran.Support;

namespace Pivran.Manager.Story.Tests;

public sealed class ReaderEndingTests : ReaderTest
{
    static PopupBase? Popup => PopupHelper.Instance.GetCurrentPopup();

    [Theory]
    [InlineData(TYPE_PLAY_STORY.STORY_MAIN)]
    [InlineData(TYPE_PLAY_STORY.STORY_READING_CHALLENGE)]
    public void A_swipe_past_the_end_of_a_story_that_was_heard_records_it_and_closes_once(TYPE_PLAY_STORY playType)
    {
        stage.Speak(Stage.Clip("Child", seconds: 0.5f));
        Write(1);
        Open(playType: playType);
        Listen();

        SwipeOn();
        SwipeOn();
        reader.OnClickFinish();

        Assert.True(Ends is [{ LessonId: StoryId, IsCompleted: true, ShowCup: false, Progress: 1, Total: 1 }]);
        var isMain = playType == TYPE_PLAY_STORY.STORY_MAIN;
        Assert.Equal((isMain, !isMain),
            (Progress.IsListeningCompleted(StoryId), ReadingChallengeStoryHelper.Instance.IsListeningCompleted(StoryId)));
    }

    [Fact]
    public void A_story_that_was_heard_to_its_end_counts_though_its_book_is_never_closed()
    {
        Write(1, 1);
        Open();
        Listen();
        Assert.False(Progress.IsListeningCompleted(StoryId));
        SwipeOn();
        Listen();

        reader.Owner.DestroyNow();

        Assert.Empty(Ends);
        Assert.True(Progress.IsListeningCompleted(StoryId));
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void The_end_button_records_listening_only_from_the_threshold_on(int pagesHeard, bool isCompleted)
    {
        Write(1, 1, 1, 1);
        Open();
        for (var page = 0; page < pagesHeard; page++)
        {
            Listen();
            SwipeOn();
        }

        Choose("EndButton");

        Assert.Equal((isCompleted, pagesHeard + 1), (Ends.Single().IsCompleted, Ends.Single().Progress));
        Assert.Equal(isCompleted, Progress.IsListeningCompleted(StoryId));
        Assert.DoesNotContain(World.FindAll<AudioSource>(), source => source is { IsPlaying: true, Clip.Name: [_, '-', _] });
    }

    [Fact]
    public void The_third_unheard_page_in_a_row_brings_the_warning_and_only_once()
    {
        Write(1, 1, 1, 1, 1, 1, 1, 1);
        Open();
        SwipeOn();
        SwipeOn();
        Listen();
        for (var i = 0; i < 3; i++) SwipeOn();
        stage.Step(5);
        Assert.Null(Popup);

        SwipeOn();
        stage.TapWhenThere("ReadAgainButton");
        stage.Until(() => Narrated.EndsWith("0-0"));
        for (var i = 0; i < 4; i++) SwipeOn();
        stage.Step(5);

        Assert.Equal((4, null), (Book.CurrentPaper, Popup));
    }

    [Fact]
    public void Auto_flip_that_reaches_the_end_behind_the_warning_brings_no_second_one()
    {
        Write(1, 1, 1, 1);
        Open();
        Choose("AutoFlipToggle");
        ShutMenu();
        for (var i = 0; i < 3; i++) SwipeOn();
        stage.Advance(6);

        stage.TapWhenThere("ReadAgainButton");

        stage.Until(() => Ends is [{ IsCompleted: true }]);
        Assert.Null(Popup);
    }

    [Fact]
    public void Reaching_the_end_unheard_keeps_the_book_open_until_the_warning_is_closed()
    {
        Write(1, 1);
        Open();
        Listen();
        SwipeOn();

        SwipeOn();
        stage.Advance(5);
        Assert.Empty(Ends);
        stage.Tap("CloseButton");

        Assert.True(Ends is [{ IsCompleted: false, ShowCup: false, Progress: 2 }]);
        Assert.False(Progress.IsListeningCompleted(StoryId));
    }

    [Fact]
    public void Two_swipes_past_the_end_bring_one_warning()
    {
        Write(1, 1);
        Open();
        SwipeOn();
        for (var i = 0; i < 2; i++) stage.Drag(new Vector2(1500, 500), new Vector2(900, 500), seconds: 0);

        stage.TapWhenThere("ReadAgainButton");

        stage.Advance(1);
        Assert.Null(Popup);
    }

    [Fact]
    public void After_the_warning_a_second_reading_completes_the_story()
    {
        Write(1, 1);
        Open();
        SwipeOn();
        SwipeOn();

        stage.TapWhenThere("ReadAgainButton");
        stage.Until(() => Popup is null && Book.CurrentPaper == 0);
        Listen();
        SwipeOn();
        Listen();
        SwipeOn();

        Assert.True(Ends is [{ IsCompleted: true }]);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void The_warning_goes_with_the_reader(int framesLater)
    {
        Write(1);
        Open();
        stage.Press(new Vector2(1500, 500));
        stage.Move(new Vector2(900, 500));
        stage.Step(framesLater);

        reader.Owner.DestroyNow();
        stage.Release();
        stage.Advance(1);

        Assert.Null(Popup);
        stage.ExpectNoErrors();
    }

    [FilmTheory]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void Reading_alone_is_silent_and_earns_the_cup_if_only_speaking_was_missing(bool hasListened, bool showsCup)
    {
        if (hasListened) Progress.CompleteListening(StoryId);
        Write(2, 1);
        stage.Speak(Stage.Clip("Child", seconds: 0.5f));
        OpenFilmed(StoryMode.SpeakingWithoutNarration);
        stage.Tap(stage.PointOf("TouchArea_Cat"));

        SwipeOn();
        Assert.Equal("Cat zero one", ShownText);
        SwipeOn();
        SwipeOn();
        stage.TapWhenThere("DenyButton");

        Assert.Equal("", Narrated);
        Assert.DoesNotContain("cat", stage.Sounds);
        Assert.Equal((true, showsCup), (Ends.Single().IsCompleted, Ends.Single().ShowCup));
        Assert.True(Progress.IsSpeakingCompleted(StoryId));
    }

    [FilmTheory]
    [InlineData("PopupRecordingSaved", StoryMode.SpeakingWithoutNarration, true)]
    [InlineData("PopupReadingIncompleteWarning", StoryMode.Reading, false)]
    public void The_book_closes_even_if_the_popup_at_its_end_cannot_be_loaded(string popup, StoryMode mode, bool isCompleted)
    {
        stage.AddFiles(($"Damaged/{popup}.scene", "damaged"));
        stage.Speak(Stage.Clip("Child", seconds: 0.5f));
        Write(1);
        OpenFilmed(mode);

        SwipeOn();

        stage.Until(() => Ends.Count > 0);
        Assert.Equal(isCompleted, Ends.Single().IsCompleted);
    }

    [Theory]
    [InlineData("12.bundle")]
    [InlineData("missing.bundle")]
    [InlineData("../outside.bundle")]
    [InlineData("")]
    public void A_bundle_that_does_not_open_is_reported_and_never_called_shown(string name)
    {
        Write(1);
        Files.Write(Path.Combine(StaticStorage.StoryDownload.Root, "outside.bundle"),
            AssetContainer.Pack(StoryId, files.Select(file => (file.Key, file.Value))));
        files.Clear();
        Files.Write(BundlePath, "no bundle");
        story.BundleFileName = name;

        Show();
        stage.Advance(1);

        Assert.Equal(["load_manifest"], failedSteps);
        Assert.False(wasShown);
    }

    [Fact]
    public void A_reader_that_is_closed_while_it_loads_neither_speaks_nor_reports()
    {
        Write(1, 1);
        for (var frames = 0; !wasShown; frames++)
        {
            Assert.Equal("", Narrated);
            AssetBundleHelper.Instance.UnloadAllBundles();
            Show();
            stage.Step(frames);
            var hadLoaded = wasShown;
            reader.Owner.DestroyNow();
            stage.Advance(0.5);
            Assert.Equal(hadLoaded, wasShown);
        }

        Assert.Empty(failedSteps);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Sharing_names_the_story_and_shuts_the_menu()
    {
        CourseInstallConfig.StoryThumbBaseURL = "https://covers/";
        story.ThumbnailUrl = "12.png";
        Write(1);
        Open();

        Choose("ShareButton");
        stage.Advance(0.4);

        Assert.True(Shares is [{ Id: StoryId, Title: "Cats", UrlImage: "https://covers/12.png" }]);
        Assert.True(stage.CanTap("MenuButton"));
    }
}
