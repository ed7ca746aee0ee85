using Pivran.Course;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager;
using Pivran.Manager.Home;
using Pivran.Manager.Story.Shared;
using Pivran.Service.Helper;

namespace Pivran.Sessions.Tests;

/// <summary>The window is closed in the middle of a story, as at bedtime, and opened again the next day.</summary>
public sealed class ClosedWindowTests() : StoryTest(withStreak: true)
{
    [Fact]
    public void A_story_that_was_heard_to_its_last_word_is_reported_once_and_has_lit_the_flame()
    {
        var story = Download(WithGames);
        stage.TapWhenThere("ReadButton");
        stage.Until(() => World.Find<PictureBookController>() is not null && !IsBehindTransition);
        var book = World.Find<PictureBookController>()!;
        while (!SyncStoryHelper.Instance.IsListeningCompleted(story.Id))
        {
            stage.Advance(0.3);
            stage.Until(() => !Sounding.Any() && !book.Book.IsTurning);
            if (!book.IsAtLastPage() || !book.CanDrag) Swipe();
        }

        program.CloseWindow();

        Assert.Equal(["read 100 1 205"], Events("qz_learn_stories_task_v2", "task", "completed", "is_completed", "course_id"));
        Reopen();
        Assert.True(CoverShowsRead(WithGames));
        Assert.Equal("1", stage.Shown("StreakButton").GetInChildren<Text>()!.Value);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_game_counts_from_its_last_answer_on_and_its_story_is_reported_once(bool fromTheList)
    {
        ReachPlay();
        stage.TapWhenThere("PlayButton");
        ExpectGame("FeedTheShark");
        GameEnd.Announce(celebrate: true);
        if (fromTheList)
        {
            ExpectGame("OpenQuestion");
            stage.Tap("CanvasGamePlay/CloseButton");
            stage.Until(() => stage.CanTap("PopupIntroduction/CloseButton"));
        }

        program.CloseWindow();

        Assert.Equal(fromTheList ? ["1003 100", "1001 0"] : ["1003 100"], Events("qz_learn_activity", "game_id", "completed"));
        Assert.Equal(["play 1 2 0"], Events("qz_learn_stories_task_v2", "task", "finished", "total", "is_completed"));
        Reopen();
        stage.Tap(CoverOf(WithGames).Owner);
        stage.TapWhenThere("PlayButton");
        ExpectGame("OpenQuestion");
    }

    void Reopen()
    {
        program.Boot();
        ArriveAtShelves();
    }
}
