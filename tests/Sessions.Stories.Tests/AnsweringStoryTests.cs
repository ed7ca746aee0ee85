using Pivran.Config;
using Pivran.Course;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.AIStory;
using Pivran.Manager.Story.Shared;
using Pivran.Support;
using Pivran.Support.Notification;
using StoryPage = Pivran.Manager.Story.AIStory.StoryPage;

namespace Pivran.Sessions.Tests;

/// <summary>Stories whose pages ask something, from the cover to the cup, with the real scoring server.</summary>
public sealed class AnsweringStoryTests : StoryTest
{
    /// <summary>Its pages: plain, choice, plain, reading aloud, tapping, plain.</summary>
    const string Chick = "Come Home, Little Chick!";

    const int ChoicePage = 1, ReadingPage = 3, TapPage = 4;

    /// <summary>Holds the stage's clock while a recording waits for its socket, whose peer does not follow that clock.</summary>
    IDisposable? connecting;

    public AnsweringStoryTests()
    {
        Log.Written += HoldClockForSocket;
        stage.Stepped += () =>
        {
            if (!Microphone.IsRecording && Microphone.Input.Devices.Count > 0) return;
            connecting?.Dispose();
            connecting = null;
        };
    }

    public static TheoryData<string> Titles => [Chick, "A Gift for Monkey", "Turtle and the Golden Key"];

    static AIStoryBookController Book => World.Find<AIStoryBookController>()!;

    static StoryPage Page => (StoryPage)Book.GetCurrentPage()!;

    [Theory, MemberData(nameof(Titles))]
    public void A_child_who_answers_everything_wins_the_cup(string title)
    {
        var story = Open(title);
        PlayToTheEnd();

        stage.Until(() => stage.CanTap("CupReadButton"));
        stage.Advance(1.2);
        Assert.Equal("celebrate", stage.Shown("HappyZur").Require<SkeletonGraphic>().CurrentAnimation);
        ArriveAtShelves();
        Assert.True(SyncStoryHelper.Instance.IsListeningCompleted(story.Id));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Zur_greets_before_the_story_and_says_goodbye_after_it()
    {
        Download(Chick);
        stage.Until(() => Sounding.Any(name => name.Contains("hello-i-am-zur")));
        Assert.Equal("talk", stage.Shown("Normal/Zur").Require<SkeletonGraphic>().CurrentAnimation);

        Read();
        Assert.DoesNotContain(Sounding, name => name.Contains("hello-i-am-zur"));
        Menu("EndButton");
        stage.Until(() => Sounding.Any(name => name.Contains("thank-you-for-helping")));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Zur_greets_again_when_the_story_did_not_open()
    {
        Download(Chick);
        Damage("AIStoryScreenCanvas");
        stage.TapWhenThere("ReadButton");
        program.Hold("Held");
        ExpectMessage(OpenFailure.OtherInStory);
        stage.Until(() => Sounding.Any(name => name.Contains("hello-i-am-zur")));
    }

    [Fact]
    public void A_wrong_answer_may_be_mended_and_a_child_who_waits_is_shown_the_right_one()
    {
        Open(Chick);
        TurnTo(ChoicePage);
        stage.Until(() => Sounding.Any(name => name.EndsWith("fish")));

        // Too early: the question has not been asked to its end.
        stage.Tap(Answer(isCorrect: true).Owner);
        stage.Until(() => CanAnswer);
        stage.Tap("Book/Zur");
        stage.Shown("BubbleQuestion");

        stage.Tap(Answer(isCorrect: false).Owner);
        stage.Until(() => CanAnswer);
        stage.ExpectSound("no-not-a-fish-look-for-the-wings");
        stage.Advance(6.5);
        Assert.Null(World.Find("Hand"));
        stage.Advance(1.5);
        Assert.Equal(Answer(isCorrect: true).Owner.WorldBounds.Right, stage.Shown("Hand").Position.X, 0.01f);

        stage.Tap(Answer(isCorrect: true).Owner);
        stage.Until(() => Book.CurrentPaper == ChoicePage + 1);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Zur_moves_his_mouth_until_his_praise_is_over()
    {
        Open(Chick);
        TurnTo(ChoicePage);
        stage.Until(() => CanAnswer);
        stage.Tap(Answer(isCorrect: true).Owner);
        stage.Until(() => Sounding.Any(name => name.Contains("yes-chick-sees-a-butterfly")));
        var zur = Book.ZurController.SkeletonGraphic;
        stage.Until(() => zur.CurrentAnimation == "correct");
        stage.Until(() => zur.CurrentAnimation != "correct");
        Assert.Equal("talk", zur.CurrentAnimation);
        stage.Until(() => !Mixer.IsSpeaking);
        stage.Advance(1);
        Assert.Equal("idle", zur.CurrentAnimation);
    }

    [Fact]
    public void Zur_also_talks_until_a_child_who_reads_poorly_has_been_encouraged()
    {
        Open(Chick);
        stage.Speak(Stranger.Says("Good night, little bird!"));
        TurnTo(ReadingPage);
        ExpectTalk(Book.RecordingZurController, after: "wrong", "talk");

        stage.TapWhenThere("PracticeButton");
        ExpectTalk(Book.PracticeZurController, after: "practiceWrong", "pronounce");

        void ExpectTalk(ZurController zur, string after, string talk)
        {
            stage.Until(() => zur.SkeletonGraphic.CurrentAnimation == after);
            stage.Until(() => zur.SkeletonGraphic.CurrentAnimation != after);
            Assert.True(Mixer.IsSpeaking);
            while (Mixer.IsSpeaking)
            {
                Assert.Equal(talk, zur.SkeletonGraphic.CurrentAnimation);
                stage.Advance(0.1);
            }

            stage.Advance(0.2);
            Assert.NotEqual(talk, zur.SkeletonGraphic.CurrentAnimation);
        }
    }

    [Fact]
    public void Two_poor_readings_lead_to_the_practice_which_can_be_finished_on_a_second_visit()
    {
        Open(Chick);
        stage.Speak(Stranger.Says("Good night, little bird!"));
        TurnTo(ReadingPage);
        Assert.Equal(2, RecordingsUntil(() => stage.CanTap("PracticeButton")));
        stage.Advance(7.5);
        stage.Shown("Hand");
        var sentence = stage.Shown("SentenceText").Require<Text>();
        var duck = sentence.Characters[string.Concat(sentence.Characters.Select(letter => letter.Value)).IndexOf("duck")];
        stage.Tap(Screen.FromWorld(sentence.Owner.ToWorld(duck.Box.Center)));
        Assert.EndsWith("duck", stage.Sounds[^1]);

        TurnTo(TapPage);
        TurnTo(ReadingPage);
        Assert.True(Page.BackgroundImage is { Alpha: 1, Owner.ActiveSelf: true });
        stage.Until(() => Page.IsOnLastTextBlock);
        Assert.Equal(1, Page.GetLastTextBlock()!.TextMesh.Alpha);
        Assert.Equal(1, RecordingsUntil(() => stage.CanTap("PracticeButton")));
        stage.Tap("PracticeButton");

        // The first word is said well, and the second is given up after two poor attempts.
        var practice = World.Find<PracticeModeController>()!;
        stage.Until(() => practice.CurrentWord is not null);
        stage.Speak(practice.CurrentWord!.MainAudio!);
        Swipe();
        Assert.Equal(3, RecordingsUntil(() => Book.CurrentPaper == TapPage));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_word_that_was_not_scored_is_not_called_wrong()
    {
        Open(Chick);
        stage.Speak(Stranger.Says("Good night, little bird!"));
        TurnTo(ReadingPage);
        RecordingsUntil(() => stage.CanTap("PracticeButton"));
        using var scorer = new HandSocket();
        ServerSettings.UseServer(scorer.Address);
        var before = stage.Sounds.Count;
        stage.Tap("PracticeButton");
        stage.Until(() => Microphone.IsRecording);
        stage.Until(() => !Microphone.IsRecording);
        stage.UntilHeard(() => scorer.Frames.Any(frame => frame.Bytes.AsSpan().StartsWith("{\"use_filter\""u8)));

        scorer.Say("""{"type":1}""");

        stage.Until(() => Microphone.IsRecording);
        Assert.DoesNotContain(stage.Sounds.Skip(before), sound => sound.EndsWith("nice-try"));
    }

    [Fact]
    public void The_practice_can_be_skipped_while_it_listens()
    {
        Open(Chick);
        stage.Speak(Stranger.Says("Good night, little bird!"));
        TurnTo(ReadingPage);
        RecordingsUntil(() => stage.CanTap("PracticeButton"));
        stage.Tap("PracticeButton");
        stage.Until(() => Microphone.IsRecording);

        stage.Tap("SkipButton");

        Assert.Equal(0, RecordingsUntil(() => Book.CurrentPaper == TapPage));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void Without_a_microphone_the_child_is_told_so_and_finishes_the_story()
    {
        var story = Open(Chick);
        stage.UnplugMicrophone();
        var isTold = false;
        stage.Stepped += () => isTold |= World.Find("NotificationNoMicrophone") is not null;
        PlayToTheEnd(speaks: false);

        Assert.True(isTold);
        Assert.True(SyncStoryHelper.Instance.IsListeningCompleted(story.Id));
        Assert.Contains("RECORD", Assert.Single(stage.Errors));
    }

    /// <summary>At moments from Zur's entrance to the open microphone.</summary>
    [Theory]
    [InlineData(ChoicePage, 0.5), InlineData(ChoicePage, 2), InlineData(TapPage, 2)]
    [InlineData(ReadingPage, 2), InlineData(ReadingPage, 4), InlineData(ReadingPage, 8.5)]
    public void A_pause_a_turn_or_the_end_leaves_nothing_of_an_activity_running(int page, double seconds)
    {
        Open(Chick);
        stage.Speak(Stage.Clip("hum", 20));
        TurnTo(page);
        ReachMoment();
        Menu("PauseButton");
        ExpectQuiet();
        Assert.Equal(page, Book.CurrentPaper);

        // After the pause the activity goes on, once.
        Menu("ResumeButton");
        stage.Tap(new Vector2(100, 100));
        stage.Advance(0.5);
        stage.Until(() => CanAnswer || stage.CanTap("Hotspot") || Microphone.IsRecording);
        TurnTo(page - 1);
        TurnTo(page);
        ReachMoment();
        TurnTo(page + 1);
        Assert.False(Microphone.IsRecording);
        stage.Advance(12);
        Assert.Equal(page + 1, Book.CurrentPaper);

        // The next page may have a hand of its own.
        ExpectQuiet(except: "hint");

        TurnTo(page);
        ReachMoment();
        Menu("EndButton");
        stage.ExpectAppState(StateName.StoryDetail);
        Assert.False(Microphone.IsRecording);
        stage.ExpectNoErrors();

        void ReachMoment()
        {
            stage.Until(() => Book.IsNarrationPlaying);
            stage.Until(() => !Book.IsNarrationPlaying);
            stage.Advance(seconds);
        }
    }

    [Fact]
    public void A_downward_swipe_reads_a_page_again_but_leaves_a_running_activity_alone()
    {
        Open(Chick);
        stage.Speak(Stage.Clip("hum", 20));
        stage.Until(() => Page.IsOnLastTextBlock && !Book.IsNarrationPlaying);
        SwipeDown();
        stage.Until(() => Book.IsNarrationPlaying && Page.Picture.CurrentTextBlockIndex == 0, seconds: 2);

        TurnTo(ReadingPage);
        stage.Until(() => Microphone.IsRecording);
        SwipeDown();
        Assert.True(Microphone.IsRecording && !Book.IsNarrationPlaying);

        // Once paused, the page begins again, and its activity runs only once.
        Menu("PauseButton");
        stage.Tap(new Vector2(100, 100));
        stage.Advance(0.5);
        SwipeDown();
        Assert.True(Book.IsNarrationPlaying && !Book.ZurAnimator.IsVisible);
        stage.Speak(Page.PageData.RecordingActivity!.SampleAudio!);
        Assert.Equal(1, RecordingsUntil(() => Book.CurrentPaper == TapPage));
        stage.ExpectNoErrors();

        void SwipeDown() => stage.Drag(new Vector2(960, 850), new Vector2(960, 300));
    }

    [Fact]
    public void A_page_waits_behind_the_warning_that_pages_were_skipped()
    {
        Open(Chick);
        stage.Speak(Stage.Clip("hum", 20));
        while (!PopupHelper.Instance.IsBusy())
        {
            Swipe();
            stage.Until(() => !Book.Book.IsTurning);
            stage.Step(2);
        }

        Assert.Equal(ReadingPage, Book.CurrentPaper);
        stage.Until(() => stage.CanTap("ReadAgainButton"));
        stage.Advance(2);
        ExpectQuiet();
        Assert.False(Book.IsNarrationPlaying);

        PopupHelper.Instance.CloseCurrentPopup();
        stage.Until(() => Book.IsNarrationPlaying, seconds: 2);
        stage.Until(() => Microphone.IsRecording);
    }

    [Fact]
    public void A_slip_of_the_finger_after_a_right_answer_only_makes_the_page_wait_anew()
    {
        Open(Chick);
        TurnTo(ChoicePage);
        stage.Until(() => CanAnswer);
        stage.Tap(Answer(isCorrect: true).Owner);
        for (var slips = 0; slips < 15; slips++)
        {
            stage.Drag(new Vector2(1500, 300), new Vector2(1460, 300));
            stage.Advance(1);
        }

        Assert.Equal(ChoicePage, Book.CurrentPaper);
        stage.Until(() => Book.CurrentPaper == ChoicePage + 1, seconds: 3);
    }

    [Fact]
    public void A_child_who_hears_and_answers_all_may_swipe_during_the_last_sentence()
    {
        var story = Open(Chick);
        PlayToTheEnd(hearsLastSentence: false);

        stage.Until(() => stage.CanTap("CupReadButton"));
        Assert.True(SyncStoryHelper.Instance.IsListeningCompleted(story.Id));
    }

    [Fact]
    public void Without_leave_to_use_the_microphone_the_story_goes_on_and_says_nothing_of_a_fault()
    {
        var story = Download(Chick);
        stage.Speak(Stage.Clip("hum", 20));
        stage.TapWhenThere("ReadButton");
        stage.TapWhenThere("No");
        stage.Until(() => stage.CanTap("MenuButton") && !IsBehindTransition);
        stage.Stepped += () => Assert.False(Microphone.IsRecording || World.Find<NotificationToastView>() is not null);

        PlayToTheEnd(speaks: false);

        stage.Until(() => stage.CanTap("CupReadButton"));
        Assert.True(SyncStoryHelper.Instance.IsListeningCompleted(story.Id));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_page_that_a_finger_has_lifted_asks_nothing_until_it_has_fallen_back()
    {
        Open(Chick);
        TurnTo(ChoicePage);
        stage.Until(() => Page.IsOnLastTextBlock && !Book.IsNarrationPlaying);
        var sounds = stage.Sounds.Count;

        stage.Press(new Vector2(1500, 300));
        stage.Move(new Vector2(1350, 300), seconds: 0.3);
        stage.Advance(6);
        Assert.True(Book.Book.IsTurning);
        Assert.DoesNotContain(stage.Sounds.Skip(sounds), name => name.Contains("what-does-chick-see"));

        stage.Release();
        stage.Until(() => CanAnswer);
        stage.ExpectSound("what-does-chick-see");
        Assert.Equal(ChoicePage, Book.CurrentPaper);
    }

    [Fact]
    public void A_child_who_carries_the_thing_to_a_friend_has_found_it()
    {
        Open("A Gift for Monkey");
        TurnTo(2);
        stage.Until(() => Page.ActiveOverlay is { IsActivityActive: true });
        Carry();
        Assert.Equal(2, Book.CurrentPaper);

        stage.Until(() => stage.CanTap("Hotspot"));
        Carry();
        stage.ExpectSound("well-done-that-is-a-big-yellow-banana");
        stage.Until(() => Book.CurrentPaper == 3);
        stage.ExpectNoErrors();

        void Carry()
        {
            var banana = stage.PointOf("Hotspot");
            stage.Drag(banana, banana + new Vector2(300, 60));
            stage.Advance(1);
        }
    }

    [Fact]
    public void Once_the_thing_is_found_a_swipe_over_it_turns_the_page()
    {
        Open(Chick);
        TurnTo(TapPage);
        stage.TapWhenThere("Hotspot");
        var thing = stage.PointOf("Hotspot");
        stage.Drag(thing, thing - new Vector2(500, 0));
        stage.Until(() => Book.CurrentPaper == TapPage + 1, seconds: 2);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_answer_that_is_carried_to_Zur_or_tapped_by_a_finger_that_slips_is_given(bool isCarried)
    {
        Open(Chick);
        TurnTo(ChoicePage);
        stage.Until(() => CanAnswer);
        var card = stage.PointOf(Answer(isCorrect: false).Owner);
        stage.Drag(card, isCarried ? stage.PointOf("Book/Zur") : card + new Vector2(-70, 20), 0.5);
        stage.Until(() => stage.Sounds.Contains("no-not-a-fish-look-for-the-wings"), seconds: 5);
        Assert.Equal(ChoicePage, Book.CurrentPaper);
    }

    [Fact]
    public void Of_two_answers_in_two_hands_the_one_that_reaches_Zur_is_given()
    {
        Open(Chick);
        TurnTo(ChoicePage);
        stage.Until(() => CanAnswer);
        foreach (var (finger, isCorrect) in new[] { (1, false), (2, true) })
        {
            var card = stage.PointOf(Answer(isCorrect).Owner);
            stage.Press(card, finger);
            stage.Move(card + new Vector2(0, 60), seconds: 0.2, finger);
        }

        stage.Move(stage.PointOf("Book/Zur"), seconds: 0.5, finger: 1);
        stage.Release(finger: 1);

        stage.Until(() => stage.Sounds.Contains("no-not-a-fish-look-for-the-wings"), seconds: 5);
        Assert.Equal(ChoicePage, Book.CurrentPaper);
    }

    [Fact]
    public void A_child_who_goes_on_tapping_beside_the_thing_is_shown_it()
    {
        Open(Chick);
        TurnTo(TapPage);
        stage.Until(() => stage.CanTap("Hotspot"));
        for (var tap = 0; tap < 5; tap++)
        {
            stage.Tap(new Vector2(1000, 300));
            stage.Advance(3);
        }

        stage.Shown("Hand");
    }

    [Fact]
    public void A_page_that_is_left_during_its_praise_does_not_turn_the_next_one()
    {
        Open(Chick);
        TurnTo(TapPage);
        stage.Until(() => stage.CanTap("Hotspot"));
        stage.Tap("Hotspot");
        Swipe();
        stage.Advance(15);

        Assert.Equal((StateName.StoryLearning, TapPage + 1), (State, Book.CurrentPaper));
    }

    [Fact]
    public void A_swipe_while_Zur_takes_his_leave_brings_the_first_sentence_and_not_the_second()
    {
        Open(Chick);
        TurnTo(ChoicePage);
        stage.Until(() => CanAnswer);
        stage.Tap(Answer(isCorrect: true).Owner);
        stage.Until(() => Book.CurrentPaper == ChoicePage + 1 && Book.ZurAnimator.IsTransitioning);
        Assert.False(Book.IsNarrationPlaying);

        Swipe();

        Assert.Equal((ChoicePage + 1, 0, true), (Book.CurrentPaper, Page.Picture.CurrentTextBlockIndex, Book.IsNarrationPlaying));
    }

    [Fact]
    public void A_replay_in_the_dark_of_the_practice_begins_the_story_afresh()
    {
        Open(Chick);
        stage.Speak(Stranger.Says("Good night, little bird!"));
        TurnTo(ReadingPage);
        RecordingsUntil(() => stage.CanTap("PracticeButton"));
        stage.Tap("PracticeButton");
        stage.Until(() => Microphone.IsRecording);

        Menu("ReplayButton");
        stage.Advance(2);

        Assert.False(Microphone.IsRecording || Book.ZurAnimator.IsVisible);
        Assert.Null(World.Find("FlashlightCircle"));
        TurnTo(ReadingPage);
        Assert.Equal(2, RecordingsUntil(() => stage.CanTap("PracticeButton")));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_damaged_page_is_left_out_and_so_is_a_damaged_activity_and_the_story_still_counts()
    {
        var story = Download(Chick);
        CutShort(story, name => name.EndsWith("_page_1.json") || name.EndsWith("choose/config.json"));
        Read();

        Assert.Equal(5, Book.Book.TotalPageCount);
        Assert.Null(Page.ActiveOverlay);
        PlayToTheEnd();
        Assert.True(SyncStoryHelper.Instance.IsListeningCompleted(story.Id));
    }

    [Fact]
    public void A_story_of_which_only_pages_with_activities_are_left_still_counts()
    {
        var story = Download(Chick);
        CutShort(story, name => name.Contains("_page_") && !name.EndsWith($"_page_{ChoicePage + 1}.json"));
        Read();
        PlayToTheEnd();
        Assert.True(SyncStoryHelper.Instance.IsListeningCompleted(story.Id));
    }

    [Fact]
    public void A_page_without_text_fades_into_its_reading_and_has_its_picture_again_afterwards()
    {
        Rewrite(Download(Chick), (name, bytes) =>
            name.EndsWith("_page_4.json")
                ? """{ "bg_img": { "path": "painting-4.jpg", "position": "{850,384}" } }"""u8.ToArray() : bytes);
        Read();
        TurnTo(ReadingPage);
        var page = Page;
        stage.Until(() => World.Find("TempImage") is not null);
        stage.Advance(2);
        Assert.Equal((0f, 1f), (page.BackgroundImage.Alpha, stage.Shown("SentenceText").Require<Text>().Alpha));

        TurnTo(TapPage);
        Assert.Equal(1, page.BackgroundImage.Alpha);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_story_without_one_good_page_leads_back_with_a_message()
    {
        CutShort(Download(Chick), name => name.Contains("_page_"));
        stage.TapWhenThere("ReadButton");
        program.Hold("Held");

        stage.TapWhenThere("OkButton");
        Assert.Equal(StateName.StoryDetail, State);
        stage.Advance(3);
        Assert.DoesNotContain(Sounding, name => name.Contains("thank-you-for-helping"));
    }

    static bool CanAnswer => World.FindAll<AnswerButtonBase>().Exists(button => CanvasGroup.AllowsInteraction(button.Owner));

    static AnswerButtonBase Answer(bool isCorrect) =>
        World.FindAll<AnswerButtonBase>().Single(button => button.AnswerData.IsCorrect == isCorrect);

    public override void Dispose()
    {
        Log.Written -= HoldClockForSocket;
        connecting?.Dispose();
        base.Dispose();
    }

    void HoldClockForSocket(LogEntry entry)
    {
        if (entry.Text.Contains("StartRecording called") || entry.Text.Contains("Recording started for"))
            connecting ??= PendingWork.Begin();
    }

    void CutShort(DataStory story, Func<string, bool> isDamaged) =>
        Rewrite(story, (name, bytes) => isDamaged(name) ? bytes[..40] : bytes);

    /// <summary>Changes the files of the downloaded story, once its detail screen has read them.</summary>
    void Rewrite(DataStory story, Func<string, byte[], byte[]> change)
    {
        stage.Until(() => Sounding.Any(name => name.Contains("hello")));
        var path = Path.Combine(StaticStorage.StoryDownload.Bundles, story.BundleFileName);
        var bundle = AssetContainer.Open(path)!;
        Files.Write(path, AssetContainer.Pack(
            bundle.Name, bundle.Names.Select(name => (name, change(name, bundle.OpenFile(name).Bytes)))));
        AssetBundleHelper.Instance.UnloadBundle(path, unloadAllLoadedObjects: false);
    }

    DataStory Open(string title)
    {
        var story = Download(title);
        Read();
        return story;
    }

    void Read()
    {
        stage.TapWhenThere("ReadButton");
        program.Hold("Held");
        stage.Until(() => stage.CanTap("MenuButton") && !IsBehindTransition);
    }

    void Menu(string button)
    {
        if (!stage.CanTap(button)) stage.Tap("MenuButton");
        stage.Advance(0.4);
        stage.Tap(button);
        stage.Advance(0.5);
    }

    /// <summary>Plain pages are heard to their end, so that no warning comes up.</summary>
    void TurnTo(int page)
    {
        while (Book.CurrentPaper != page)
        {
            var from = Book.CurrentPaper;
            stage.Until(() => Book.CanDrag && Page.IsOnLastTextBlock && !Book.IsNarrationPlaying);
            if (page > from) Swipe();
            else stage.Drag(new Vector2(500, 700), new Vector2(1500, 700));
            stage.Until(() => Book.CurrentPaper != from, seconds: 3);
        }
    }

    void ExpectQuiet(string? except = null)
    {
        var sounds = stage.Sounds.Count;
        for (var step = 0; step < 10; step++)
        {
            Assert.False(Microphone.IsRecording);
            stage.Advance(0.8);
        }

        Assert.DoesNotContain(stage.Sounds.Skip(sounds).Concat(Sounding), name => name != except);
    }

    int RecordingsUntil(Func<bool> isOver)
    {
        for (var recordings = 0; ; recordings++)
        {
            stage.Until(() => isOver() || Microphone.IsRecording);
            if (isOver()) return recordings;
            stage.Until(() => !Microphone.IsRecording);
        }
    }

    void PlayToTheEnd(bool speaks = true, bool hearsLastSentence = true)
    {
        while (State == StateName.StoryLearning)
        {
            var (index, page) = (Book.CurrentPaper, Page);
            stage.Until(() => page.IsOnLastTextBlock
                && (!Book.IsNarrationPlaying || (!hearsLastSentence && Book.IsAtLastPage() && Book.CanDrag)));
            switch (page.ActiveOverlay)
            {
                case MultipleChoiceOverlay:
                    stage.Until(() => CanAnswer);
                    stage.Tap(Answer(isCorrect: true).Owner);
                    break;
                case SpecialInteractionOverlay:
                    stage.TapWhenThere("Hotspot");
                    break;
                case RecordingOverlay when speaks:
                    stage.Speak(page.PageData.RecordingActivity!.SampleAudio!);
                    Assert.Equal(1, RecordingsUntil(() => Book.CurrentPaper != index));
                    break;
                case RecordingOverlay:
                    break;
                default:
                    Swipe();
                    break;
            }

            stage.Until(() => State != StateName.StoryLearning || Book.CurrentPaper != index);
        }
    }
}
