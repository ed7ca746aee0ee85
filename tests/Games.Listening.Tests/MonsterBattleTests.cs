using Pivran.Game.VARirerad;
using WordButton = Pivran.Game.VARirerad.ButtonAnswerController;

namespace Pivran.Games.Tests;

public sealed class MonsterBattleTests
{
    const string Three = """{"answer_rights":["@body/arm","@body/leg","@body/foot"],"answer_other":["@body/arm"]}""";
    const string Five = """{"answer_rights":["@body/arm","@body/leg","@body/foot","@body/eye","@body/ear"]}""";

    [Fact]
    public void A_wrong_word_leaves_a_gap_and_the_same_word_is_asked_again()
    {
        using var stage = Play(Three);
        var before = AwaitWords(stage).ToDictionary(word => word, word => word.Owner.Position);
        stage.Tap(before.Keys.First(word => !word.IsCorrect).Owner);

        var after = AwaitWords(stage);
        Assert.Equal(2, after.Count);
        Assert.All(after, word => Assert.Equal(before[word].X, word.Owner.Position.X, 0.001));
        Assert.Single(stage.Sounds, "MonsterBattle/squash");
        Assert.Equal(0, stage.Game.GetInChildren<StarBar>()!.WonCount);
    }

    [Fact]
    public void The_right_word_pulses_after_seven_seconds_whatever_the_speaker_does()
    {
        using var stage = Play(Three);
        var right = AwaitWords(stage).Single(word => word.IsCorrect);
        stage.Advance(5);
        stage.Tap("Speaker");
        Assert.False(right.IsPulsing);
        stage.Advance(1.5);
        Assert.True(right.IsPulsing);

        stage.Tap("Speaker");
        stage.Tap(right.Owner);
        stage.Advance(2);
        Assert.False(right.IsPulsing);
        Assert.False(stage.Shown("Speaker").Require<SpeakerController>().IsOpen);
    }

    [Theory]
    [InlineData(0.6, "MonsterBattle/uh-oh")]
    [InlineData(0.9, null)]
    public void Who_does_not_wait_for_the_question_does_not_hear_it_on_top_of_the_answer(double after, string? cry)
    {
        using var stage = Play(Three);
        stage.ExpectState("GamePlay");
        stage.Advance(after);
        var words = stage.Game.GetAllInChildren<WordButton>();
        var asked = words.Single(word => word.IsCorrect).AudioWord!.Name;
        if (cry is null) stage.Tap("Speaker");
        else stage.Tap(words.First(word => !word.IsCorrect).Owner);
        stage.Advance(2);

        Assert.Equal(cry is null ? 1 : 0, stage.Sounds.Count(sound => sound == asked));
    }

    [Theory]
    [InlineData(Three, "Yeti Shaggy King")]
    [InlineData(Five, "Jelly Yeti Shaggy King")]
    [InlineData($"{Three},{Three}", "Shaggy King Jelly Yeti Shaggy King")]
    public void Each_turn_has_its_monster_and_its_star_and_the_trail_ends_at_the_treasure(string entries, string monsters)
    {
        using var stage = Play(entries);
        foreach (var monster in monsters.Split(' '))
        {
            var words = AwaitWords(stage);
            Assert.Equal(3, words.Select(word => word.Owner.GetInChildren<Text>()!.Value).Distinct().Count());
            Assert.Equal(monster, Assert.Single(stage.Game.GetAllInChildren<BaseBossController>()).Owner.Name);
            stage.Tap(words.Single(word => word.IsCorrect).Owner);
        }

        stage.ExpectState("EndGame");
        var bar = stage.Game.GetInChildren<StarBar>()!;
        Assert.Equal(bar.Stars.Count, bar.WonCount);
        Assert.Equal(0, stage.Shown("MapLand").AnchoredPosition.X, 0.1);
        stage.ExpectEnd(completed: true);
        Assert.Single(stage.Sounds, "MonsterBattle/woo-hoo");
    }

    static Stage Play(string entries) => Stage.Play("VARirerad", $$"""{"data":[{{entries}}]}""");

    static List<WordButton> AwaitWords(Stage stage)
    {
        stage.Until(() => stage.Game.GetAllInChildren<WordButton>().Exists(word => word.IsOpen));
        stage.Advance(0.6);
        return stage.Game.GetAllInChildren<WordButton>();
    }
}
