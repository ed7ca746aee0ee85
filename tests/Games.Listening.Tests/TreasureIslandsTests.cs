using Pivran.Game.ZodaroviRizu;

namespace Pivran.Games.Tests;

public sealed class TreasureIslandsTests
{
    [Theory]
    [InlineData("cat dog pig cow", "hen owl", "1 2 3 1 2 3 1 2 3")]
    [InlineData("cat dog", "hen", "1 2 1 1 2 1")]
    [InlineData("cat", "", "1 1 1")]
    public void Up_to_three_islands_are_played_with_as_many_stones_as_there_are_words_for(
        string rights, string others, string stones)
    {
        using var stage =
            Stage.Play("ZodaroviRizu", $$"""{"data":[{"answer_rights":[{{Ids(rights)}}],"answer_other":[{{Ids(others)}}]}]}""");
        foreach (var count in stones.Split(' ').Select(int.Parse))
        {
            Assert.Equal(count, OpenStones(stage).Count);
            Tap(stage, right: true);
        }

        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void A_wrong_stone_leaves_and_the_question_that_it_cut_comes_again_seven_seconds_later()
    {
        using var stage = Stage.Play("ZodaroviRizu");
        Tap(stage, right: true);
        OpenStones(stage);
        stage.Tap("Speaker");
        Tap(stage, right: false);
        Assert.True(Assert.Single(OpenStones(stage)).IsCorrect);

        stage.Advance(6.8);
        Assert.Equal(2, Questions());
        stage.Advance(0.4);
        Assert.Equal(3, Questions());

        int Questions() => stage.Sounds.Count(sound => sound == "TreasureIslands/tap-on");
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_half_a_minute_without_an_answer_the_right_stone_beckons(bool tapsSpeaker)
    {
        using var stage = Stage.Play("ZodaroviRizu");
        stage.ExpectState("GamePlay");
        for (var second = 0; second < 28; second++)
        {
            if (tapsSpeaker) stage.Tap("Speaker");
            stage.Advance(1);
        }

        var right = OpenStones(stage).First(stone => stone.IsCorrect).Owner;
        stage.Until(() => right.Scale.X > 1.1f, seconds: 6);
    }

    static void Tap(Stage stage, bool right) => stage.Tap(OpenStones(stage).First(stone => stone.IsCorrect == right).Owner);

    static List<ButtonStone> OpenStones(Stage stage)
    {
        stage.Until(() => stage.Game.GetAllInChildren<ButtonStone>().Exists(stone => stone.IsOpen));
        return stage.Game.GetAllInChildren<ButtonStone>();
    }

    static string Ids(string animals) =>
        string.Join(',', animals.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(animal => $"\"@animals/{animal}\""));
}
