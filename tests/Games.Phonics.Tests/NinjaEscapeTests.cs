using Pivran.Game.NinjaEscape;

namespace Pivran.Games.Tests;

public sealed class NinjaEscapeTests
{
    const string Address = "NinjaEscape";

    [Theory]
    [InlineData("food/cake", "c a_e k", "m p s", "c--- ca-e cake", 4)]
    [InlineData("toys/tent", "t e n t", "m", "t--- te-- ten- tent", 4)]
    [InlineData("animals/cat", "k a t", "", "--- -a- -at", 1)]
    public void Every_row_has_the_right_star_however_few_the_others_and_it_fills_only_its_own_letters(
        string word, string phonics, string others, string steps, int stars)
    {
        using var stage = Stage.Play(Address, Config(word, phonics, others));
        foreach (var spelled in steps.Split(' '))
        {
            var row = Row(stage);
            Assert.Equal(stars, row.Count);
            stage.Tap(Assert.Single(row, star => star.IsCorrect).Owner);
            stage.Advance(1);
            Assert.Equal(spelled, stage.Spelled());
        }

        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void A_wrong_star_closes_the_row_for_the_fright_and_the_third_brings_the_hand()
    {
        using var stage = Stage.Play(Address);
        for (var taps = 1; taps <= 3; taps++)
        {
            var row = Row(stage);
            stage.Tap(row.First(star => !star.IsCorrect).Owner);
            Assert.DoesNotContain(row, star => star.IsOpen);
            Assert.Equal(taps == 3, stage.ShowsHand());
        }
    }

    [Fact]
    public void A_right_tap_during_the_deal_lets_the_late_stars_come_but_none_outstays_its_word()
    {
        var lateStars = 0;
        for (var seed = 1; seed <= 8; seed++)
        {
            using var stage = Stage.Play(Address, Config("animals/cat", "c a", "m p s"), seed);
            for (var rows = 1; rows <= 2; rows++)
            {
                stage.Until(() => Stars(stage).Exists(star => star is { IsOpen: true, IsCorrect: true }));
                var late = 4 - Stars(stage).Count;
                stage.Tap(Stars(stage).Single(star => star.IsCorrect).Owner);
                stage.Advance(1);
                Assert.Equal(late, Stars(stage).Count(star => star.IsOpen));
                lateStars += late;
            }

            stage.Advance(1);
            Assert.Empty(Stars(stage));
            Assert.False(stage.CanTap("Speaker"));
        }

        Assert.NotEqual(0, lateStars);
    }

    [Theory]
    [InlineData("animals/cat", "c a t")]
    [InlineData("animals/butterfly", "b u t t e r f l y")]
    public void The_finished_word_stands_beside_its_picture_however_long_it_is(string word, string phonics)
    {
        using var stage = Stage.Play(Address, Config(word, phonics, "m"));
        for (var left = phonics.Split(' ').Length; left > 0; left--)
        {
            stage.Tap(Row(stage).Single(star => star.IsCorrect).Owner);
            stage.Advance(1);
        }

        stage.Until(() => stage.Spelled() == Path.GetFileName(word));
        stage.Advance(1.5);
        var (picture, board) = (stage.Shown("Frame").WorldBounds, stage.Shown("Board").WorldBounds);
        Assert.InRange(board.Left, picture.Center.X, picture.Right);
        Assert.InRange(board.Right, picture.Right, Screen.WorldRect.Right);
    }

    static string Config(string word, string phonics, string others) => $$"""
        {"data":[{"question_data":"@{{word}}",
        "phonic":[{{Blendings.Phonics(phonics)}}],"phonic_bk":[{{Blendings.Phonics(others)}}]}]}
        """;

    static List<SurikenCtrl> Stars(Stage stage) => stage.Game.GetAllInChildren<SurikenCtrl>();

    static List<SurikenCtrl> Row(Stage stage)
    {
        stage.Until(() => stage.CanTap("Speaker") && Stars(stage).TrueForAll(star => star.IsOpen));
        return Stars(stage);
    }
}
