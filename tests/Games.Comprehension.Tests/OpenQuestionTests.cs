using Pivran.Course;

namespace Pivran.Games.Tests;

public sealed class OpenQuestionTests
{
    [Fact]
    public void The_first_topic_is_read_aloud_repeated_on_request_and_left_with_next()
    {
        using var stage = Stage.Play("OpenQuestion", """{"data":[{"question_data":"@which-toy"},{"question_data":"@cat"}]}""");
        stage.Advance(0.6);
        stage.Tap(stage.PointOf("Next"));
        Assert.Equal("Init", stage.StateName);

        stage.ExpectState("GamePlay");
        Assert.Equal("Which toy do you play with? I play with my teddy!", stage.Shown("Words").Require<Text>().Value);
        stage.Tap("Speaker");
        Assert.False(stage.CanTap("Next") || stage.CanTap("Speaker"));

        stage.Until(() => stage.CanTap("Next"));
        stage.Tap("Next");
        stage.ExpectEnd(completed: true);
        Assert.Equal(
            ["whoosh", "which-toy", "which-toy", "OpenQuestion/goodbye"],
            stage.Sounds.Where(sound => sound is not ("tap" or "OpenQuestion/birds")));
        Assert.True(((LessonEndGameData)stage.Endings[0].Data!).ShowAnimationEndGame);
    }

    [Fact]
    public void Zur_asks_listens_and_cheers_and_the_buttons_are_heard()
    {
        using var stage = Stage.Play("OpenQuestion");
        var zur = stage.Shown("ZurBody").Require<SkeletonGraphic>();
        stage.Until(() => zur.CurrentAnimation == "talk", seconds: 1);
        stage.ExpectState("GamePlay");
        stage.Until(() => zur.CurrentAnimation == "listen", seconds: 1);
        stage.Until(() => zur.CurrentAnimation == "nod", seconds: 5);

        stage.Tap("Speaker");
        Assert.Equal("talk", zur.CurrentAnimation);

        stage.Until(() => stage.CanTap("Next"));
        stage.Tap("Next");
        Assert.Equal(("celebrate", 2), (zur.CurrentAnimation, stage.Sounds.Count(sound => sound == "tap")));
    }

    [Fact]
    public void A_game_left_in_the_middle_does_not_disturb_the_next()
    {
        using var stage = Stage.Play("OpenQuestion");
        stage.ExpectState("GamePlay");
        stage.Tap("Speaker");

        stage.StartGame("OpenQuestion");
        stage.ExpectState("GamePlay");
        stage.Tap("Next");

        stage.ExpectEnd(completed: true);
    }

    [Theory]
    [InlineData("")]
    [InlineData("""{"data":[]}""")]
    [InlineData("""{"data":[{"question_data":99}]}""")]
    [InlineData("""{"data":[{"question_data":"@phonics/b"}]}""")]
    public void Content_that_cannot_be_shown_closes_the_game_without_completing_it(string config)
    {
        using var stage = Stage.Play("OpenQuestion", config);

        stage.ExpectEnd(completed: false);
        stage.ExpectLogged("cannot be played");
    }
}
