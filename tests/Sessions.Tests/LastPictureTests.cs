using Pivran.Course;
using Pivran.Manager.Story.Shared;

namespace Pivran.Sessions.Tests;

public sealed class LastPictureTests() : HomesTest
{
    [Fact]
    public void No_first_opening_shows_an_empty_screen()
    {
        var empty = new List<string>();
        stage.Stepped += () =>
        {
            if (Stage.IsScreenEmpty())
                empty.Add($"{State} in frame {Clock.Frame}");
        };

        Download(WithGames);
        stage.TapWhenThere("ReadButton");
        stage.Until(() => World.Find<PictureBookController>() is not null && !IsBehindTransition);
        GoTo("home_story", StateName.HomeStory);
        stage.TapWhenThere("ChallengeButton");
        stage.TapWhenThere("PopupChallengeRules/Sheet/Card/ButtonClose");
        stage.TapWhenThere("ButtonClose");
        GoTo("home_video", StateName.HomeVideo);
        GoTo("home_audiobook", StateName.HomeAudioBook);
        GoTo("home_lesson", StateName.HomeLesson);

        Assert.Empty(empty);
        Assert.Null(World.Find(nameof(LastPicture)));
    }
}
