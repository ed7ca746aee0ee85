using Pivran.Course;
using Pivran.Desktop;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Story.Shared;

namespace Pivran.Sessions.Tests;

/// <summary>From the Speak button onwards, with the host's questions and the real scoring server.</summary>
public sealed class SpeakingTests : StoryTest
{
    const string Record = "RecordPlayButton";

    [Fact]
    public void A_refused_microphone_leads_to_the_settings_and_once_allowed_the_child_speaks_an_icon_story()
    {
        var id = ReachSpeak("A Pig at Zur's Picnic");
        stage.TapWhenThere("SpeakButton");
        stage.TapWhenThere("No");
        CloseBook();
        stage.TapWhenThere("SpeakButton");
        stage.TapWhenThere("OpenSettingButton");
        program.Hold("Held");
        stage.TapWhenThere(Consents.Microphone);
        stage.Tap("CloseSettings");
        stage.TapWhenThere("SpeakButton");
        stage.TapWhenThere("NormalSpeakingButton");
        stage.Until(() => stage.CanTap(Record));

        var book = World.Find<PictureBookController>()!;
        while (State == StateName.StoryLearning)
        {
            stage.Speak(book.Book.FrontOf(book.CurrentPaper)!.Require<IPageView>().CurrentWord!.MainAudio!);
            stage.Tap(Record);
            stage.UntilHeard(() => Microphone.IsRecording);
            stage.Until(() => stage.CanTap(Record));
            Assert.Equal("three", stage.Shown("Replay/Star").Require<SkeletonGraphic>().CurrentAnimation);

            // Nobody who closes the window now has spoken in vain.
            Assert.Equal(book.IsAtLastPage(), SyncStoryHelper.Instance.IsSpeakingCompleted(id));
            stage.Drag(new Vector2(1500, 500), new Vector2(700, 500));
            stage.Advance(1);
        }

        Assert.True(SyncStoryHelper.Instance.IsSpeakingCompleted(id));
        stage.ExpectNoErrors();
    }

    [FilmFact]
    public void A_film_is_saved_with_a_grown_ups_consent_and_sharing_opens_its_folder()
    {
        ReachSpeak(WithGames);
        stage.Speak(Stranger.Says("Good night, little bird!"));
        stage.TapWhenThere("SpeakButton");
        program.Hold("Held");
        stage.TapWhenThere("SpeakingWithNarrationButton");
        stage.TapWhenThere("Yes");
        stage.TapWhenThere("MenuButton");
        stage.Advance(0.4);
        stage.Tap("EndButton");
        stage.TapWhenThere("ConfirmButton");
        stage.TapWhenThere("Yes");

        stage.ExpectAppState(StateName.StoryDetail);
        var film = new Film(Directory.GetFiles(program.OpenedOutside.Single().LocalPath).Single());
        Assert.InRange(film.Peak(0, 0.4), 0.1, 1);
        Assert.Empty(Directory.GetFiles(Path.Combine(Folders.Temporary, "Films")));
        Assert.Equal(0, Ffmpeg.RunningCount);
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_cup_that_was_won_and_not_shown_comes_once_at_the_storys_next_end()
    {
        const string title = "Hello, Zur!";
        Consents.Set(Consents.Microphone, true);
        var id = ReachSpeak(title);
        SyncStoryHelper.Instance.CompletePracticing(id);
        stage.Speak(Stage.Clip("Child", 1));
        stage.TapWhenThere("SpeakButton");
        stage.TapWhenThere("NormalSpeakingButton");
        SpeakToTheLastWord();
        Assert.True(SyncStoryHelper.Instance.IsSpeakingCompleted(id));
        CloseBook();
        stage.Advance(3);
        Assert.Null(World.Find("CupView"));

        stage.TapWhenThere("ReadButton");
        ReadToTheEnd();
        stage.Until(() => World.Find("CupView") is not null);
        ArriveAtShelves();
        stage.Tap(CoverOf(title).Owner);
        stage.TapWhenThere("ReadButton");
        ReadToTheEnd();
        stage.Advance(1);
        Assert.Null(World.Find("CupView"));
    }

    /// <summary>The child says no word right, which counts as well.</summary>
    void SpeakToTheLastWord()
    {
        stage.Until(() => stage.CanTap(Record));
        var book = World.Find<PictureBookController>()!;
        while (true)
        {
            stage.Until(() => stage.CanTap(Record));
            stage.Tap(Record);
            stage.UntilHeard(() => Microphone.IsRecording);
            stage.Until(() => stage.CanTap(Record));
            if (book.IsAtLastPage() && book.CanDrag) return;
            Swipe();
            stage.Advance(1);
        }
    }

    void CloseBook()
    {
        stage.TapWhenThere("MenuButton");
        stage.Advance(0.4);
        stage.Tap("EndButton");
    }

    string ReachSpeak(string title)
    {
        SyncStoryHelper.Instance.CompleteListening(CoverOf(title).Data!.Id);
        return Download(title).Id;
    }
}
