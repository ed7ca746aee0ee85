using Pivran.XQ5.MGMC02;

namespace Pivran.Games.Tests;

public sealed class WaterBalloonsTests
{
    [Theory]
    [InlineData(""" "answer_rights":["@cat","@pig"],"answer_other":["@dog","@hen"] """, "cat dog hen")]
    [InlineData(""" "answer_rights":["@cat","@pig"],"answer_other":["@dog"] """, "cat dog pig")]
    [InlineData(""" "answer_rights":["@cat"],"answer_other":["@cat","@dog"] """, "cat dog")]
    public void Other_right_words_only_fill_in_and_the_asked_word_stands_once(string entry, string shown)
    {
        using var stage = Stage.Play("WaterBalloons", $$"""{"data":[{ {{entry}} }]}""");
        stage.ExpectState(GameEvent.Afk);

        Assert.Equal(shown.Split(), Buttons(stage).Select(button => button.Owner.GetInChildren<Text>()!.Value).Order());
        Assert.Equal(Position.Right, Buttons(stage)[^1].Position);
    }

    [Fact]
    public void The_octopus_and_Casie_finish_their_lines_before_the_game_goes_on()
    {
        using var stage = Stage.Play("WaterBalloons");
        var spoken = 0.0;
        foreach (var line in new[] { "castle-is-mine", "help-me" })
        {
            stage.Until(() => stage.Sounds[^1].EndsWith(line));
            Assert.True(Clock.Time >= spoken);
            spoken = Clock.Time + SoundManager.Existing!.SpeechLeft;
        }

        stage.ExpectState(GameEvent.ShowAnswers);
        Assert.True(Clock.Time >= spoken);
    }

    [Fact]
    public void A_miss_brings_the_same_turn_back_and_the_hits_alternate_until_the_last()
    {
        using var stage = Stage.Play("WaterBalloons", """{"data":[{"answer_rights":["@cat","@pig","@dog","@hen"]}]}""");

        Assert.StartsWith("3.1 - Rezoda nem truot", Throw(stage, right: false));
        Assert.Equal("1213", string.Concat(Enumerable.Range(0, 4).Select(_ => Throw(stage, right: true)[^1])));
        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void The_loudspeaker_repeats_the_word_once_at_a_time_and_does_not_put_the_hint_off()
    {
        using var stage = Stage.Play("WaterBalloons");
        stage.ExpectState(GameEvent.Afk);
        stage.Advance(8);
        stage.Sounds.Clear();

        stage.Tap("LoudSpeaker");
        stage.Tap("LoudSpeaker");
        Assert.Equal(["cat"], stage.Sounds);
        stage.Advance(4);
        Assert.Equal(GameEvent.StartGuiding, stage.StateName);

        stage.Advance(4);
        stage.Sounds.Clear();
        stage.Tap("LoudSpeaker");
        Assert.Equal(["cat"], stage.Sounds);
    }

    static List<MGMC02AnswerButton> Buttons(Stage stage) => stage.Game.GetAllInChildren<MGMC02AnswerButton>();

    static string Throw(Stage stage, bool right)
    {
        stage.ExpectState(GameEvent.Afk);
        stage.Tap(Buttons(stage).First(button => button.IsCorrect == right).Owner);
        stage.ExpectState(right ? GameEvent.EndTurn : GameEvent.RezodaMiss);
        return stage.Shown("Rezoda").Require<SkeletonGraphic>().CurrentAnimation!;
    }
}
