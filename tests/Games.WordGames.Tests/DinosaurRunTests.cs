using Pivran.Game.BEIV01Dinosaur;

namespace Pivran.Games.Tests;

public sealed class DinosaurRunTests
{
    [Theory]
    [InlineData(1 / 60.0)]
    [InlineData(0.3)]
    public void Three_falls_in_a_row_bring_the_same_word_back_and_stop_the_world_before_it(double frameLength)
    {
        using var stage = Stage.Play("DinosaurRun");
        stage.ExpectState(GameEvent.Guiding);
        stage.Tap(Screen.Size / 2);
        stage.ExpectState(GameEvent.TriggerDoneStart);
        var second = InPlay(stage);

        stage.FrameLength = frameLength;
        stage.ExpectState(GameEvent.Guiding);
        Assert.Equal(3, stage.Sounds.Count(sound => sound.EndsWith("oh-no")));
        Assert.Same(second, InPlay(stage));

        var place = second.Owner.Position;
        stage.Sounds.Clear();
        stage.Advance(2);
        Assert.Equal(place, second.Owner.Position);
        Assert.DoesNotContain(stage.Sounds, sound => sound.EndsWith("steps"));
    }

    [Theory]
    [InlineData("fall fall fall fall", "1 2 3 1")]
    [InlineData("fall fall word fall", "1 2 0 1")]
    public void Falls_are_counted_until_a_word_is_collected_or_the_hand_has_helped(string run, string counts)
    {
        var navigator = new BEIV01DinosaurNavigator();
        var reports = run.Split(' ').Select(each => each == "fall" ? GameEvent.ObstacleFinish : GameEvent.ItemFinish);
        var answers = reports.Select(report => (BEIV01DinosaurTriggerDoneStateData)navigator.GetData(null!, report, null).Data!);

        Assert.Equal(counts, string.Join(' ', answers.Select(answer => answer.NumberTriggerObstacle)));
    }

    [Fact]
    public void Every_word_of_the_first_list_is_collected_once_in_each_half()
    {
        using var stage = Stage.Play(
            "DinosaurRun", """{"data":[{"question_data":["@cow","@pig"]},{"question_data":["@hen"]}]}""");
        stage.PlayAtRandom(stage.Game, until: () => stage.Endings.Count > 0);

        var words = stage.Sounds.Where(sound => sound is "cow" or "pig" or "hen").Chunk(2);
        Assert.Equal(["cow pig", "cow pig"], words.Select(half => string.Join(' ', half.Order())));
    }

    static ItemGroup InPlay(Stage stage) => stage.Shown("World").GetInChildren<ItemGroup>()!;
}
