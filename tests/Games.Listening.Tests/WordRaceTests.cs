using Pivran.Game.DizeduvOzaruvazUvur;
using PivranBase.Guiding;
using PivranBase.Observer;
using WordKey = Pivran.Game.DizeduvOzaruvazUvur.ButtonAnswerController;

namespace Pivran.Games.Tests;

public sealed class WordRaceTests
{
    const string Three = """{"answer_rights":["@body/arm","@body/leg","@body/foot"]}""";

    [Fact]
    public void Two_wrong_words_move_each_rival_once_and_the_third_brings_the_hand()
    {
        using var stage = Play(Three, "Zur");
        var start = Places(stage);
        for (var tap = 0; tap < 3; tap++)
        {
            Assert.Null(stage.Game.GetInChildren<GuidingController>());
            stage.Tap(Key(stage, right: false));
            stage.Advance(1.1);
        }

        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());
        Assert.Equal([1, 0, 1], Places(stage).Zip(start, (now, then) => MathF.Round((now - then) / (10.7f / 3), 2)));
        stage.Tap(Key(stage, right: true));
        Assert.Null(stage.Game.GetInChildren<GuidingController>());
    }

    [Fact]
    public void A_word_held_into_the_hint_wins_one_turn_only()
    {
        using var stage = Play(Three, "Zur");
        var key = Key(stage, right: true);
        stage.Press(key);
        stage.ExpectState("Guiding");
        stage.Release();
        stage.Step();
        Assert.Equal("NextTurn", stage.StateName);
        Assert.False(stage.CanTap(key));
    }

    [Fact]
    public void The_passing_track_does_not_end_the_hint()
    {
        using var stage = Play(Three, "Zur");
        stage.ExpectState("Guiding");
        ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.MoveDone));
        Assert.Equal("Guiding", stage.StateName);
    }

    [Theory]
    [InlineData("Zur")]
    [InlineData("Casie")]
    [InlineData("Ellise")]
    public void The_picked_runner_takes_the_middle_lane_and_the_gold(string runner)
    {
        using var stage = Play($$"""{"answer_rights":["@body/ear"]},{{Three}}""", runner);
        Assert.Equal(runner, stage.Game.GetAllInChildren<CharacterController>()[1].Owner.Name);
        foreach (var keys in new[] { 1, 3, 3, 3 })
        {
            stage.ExpectState("GamePlay");
            Assert.Equal(keys, stage.Game.GetAllInChildren<WordKey>().Count);
            stage.Tap(Key(stage, right: true));
        }

        stage.ExpectState("PreEndGame");
        stage.Advance(1);
        var winner = stage.Shown($"{runner}Award");
        Assert.Equal("Huy chuong vang", winner.Require<SkeletonGraphic>().GetCurrentSkinName());
        Assert.Equal(0, winner.Position.X, 0.01);
        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void A_runner_that_is_carried_to_the_track_is_picked()
    {
        using var stage = Stage.Play("DizeduvOzaruvazUvur");
        stage.Until(() => stage.CanTap("PickZur"));
        stage.Drag("PickZur", stage.PointOf("PickZur") + new Vector2(0, 400));
        stage.ExpectState("Intro");
    }

    [Fact]
    public void The_right_word_never_stands_there_as_a_wrong_one_too()
    {
        using var stage = Play("""{"answer_rights":["@body/arm"],"answer_other":["@body/arm","@body/leg"]}""", "Zur");

        Assert.Equal(["arm", "leg"], stage.Game.GetAllInChildren<WordKey>().Select(key => key.TextAnswer.Value).Order());
    }

    static Stage Play(string entries, string runner)
    {
        var stage = Stage.Play("DizeduvOzaruvazUvur", $$"""{"data":[{{entries}}]}""");
        stage.TapWhenThere($"Pick{runner}");
        stage.ExpectState("GamePlay");
        return stage;
    }

    static SceneObject Key(Stage stage, bool right) =>
        stage.Game.GetAllInChildren<WordKey>().First(key => key.IsCorrect == right).Owner;

    static List<float> Places(Stage stage) =>
        stage.Game.GetAllInChildren<CharacterController>().ConvertAll(runner => runner.Owner.Position.X);
}
