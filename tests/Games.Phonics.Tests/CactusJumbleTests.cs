using Pivran.Game.CactusJumble;

namespace Pivran.Games.Tests;

public sealed class CactusJumbleTests
{
    const string Address = "CactusJumble";

    [Theory]
    [InlineData("toys/tent", "t e n t", "tent")]
    [InlineData("numbers/nine", "n i_e n", "nine")]
    [InlineData("food/cake", "c a_e k", "cake")]
    [InlineData("animals/cat", "k a t", "kat")]
    public void The_hints_lead_to_the_words_own_spelling_and_nothing_else_ends_the_turn(string word, string phonics, string goal)
    {
        using var stage = Stage.Play(Address, Blendings.Of(word, phonics));
        var row = Ready(stage);
        Assert.NotEqual(goal, row.GetCurWord());
        for (var slot = row.GetIdxCactusCorrect(); slot >= 0; slot = row.GetIdxCactusCorrect())
        {
            var misplaced = row.GetCactusItem(slot);
            Assert.True(misplaced.IsOpen);
            stage.Drag(misplaced.Owner, row.GetFinishCactusItem(slot).Owner);
        }

        Assert.Equal(goal, row.GetCurWord());
        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void A_word_with_a_repeated_letter_never_starts_solved()
    {
        using var stage = Stage.Play(Address);
        var row = Ready(stage);
        List<Phonic> dad = [.. "dad".Select(letter => row.GetCactusItem(0).DataPhonic with { Text = $"{letter}" })];
        for (var jumbles = 0; jumbles < 40; jumbles++)
        {
            row.SpawnCactusItem(dad, timeTxtFadeIn: 0);
            Assert.NotEqual("dad", row.GetCurWord());
        }
    }

    [Fact]
    public void The_hints_put_a_capital_in_front()
    {
        using var stage = Stage.Play(Address);
        var row = Ready(stage);
        List<Phonic> dad = [.. "Dad".Select(letter => row.GetCactusItem(0).DataPhonic with { Text = $"{letter}" })];
        row.SpawnCactusItem(dad, timeTxtFadeIn: 0);
        for (var slot = row.GetIdxCactusCorrect(); slot >= 0; slot = row.GetIdxCactusCorrect())
        {
            var misplaced = row.GetCactusItem(slot);
            misplaced.Owner.AnchoredPosition = row.GetFinishCactusItem(slot).Owner.AnchoredPosition;
            row.UpdatePosCactus(misplaced);
        }

        Assert.Equal("Dad", row.GetCurWord());
    }

    [Theory]
    [InlineData(0, 260, "fx")] // on the hat
    [InlineData(-150, 0, "fx")] // in the gap between them
    [InlineData(0, 420, "xf")] // in the sky
    [InlineData(300, 0, "xf")] // on the sand
    public void Only_a_cactus_that_is_dropped_on_another_changes_places_with_it(float x, float y, string spelled)
    {
        using var stage = Stage.Play(Address, Blendings.Of("animals/fox", "f x"));
        var row = Ready(stage);
        var beside = row.GetCactusItem(1).Owner.ToWorld(new(x, y));
        stage.Drag(stage.PointOf(row.GetCactusItem(0).Owner), Screen.FromWorld(beside));
        Assert.Equal(spelled, row.GetCurWord());
    }

    [Fact]
    public void The_hand_asks_for_a_tap_where_there_is_nothing_to_swap()
    {
        using var stage = Stage.Play(Address, Blendings.Of("animals/fox", "f"));
        Ready(stage);
        stage.Until(stage.ShowsHand);
        stage.Tap("Sombrero");
        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void A_tap_says_the_sound_and_counts_as_a_wrong_move()
    {
        using var stage = Stage.Play(Address, Blendings.Of("animals/fox", "f o x"));
        Ready(stage);
        stage.Tap("Sombrero");
        stage.Tap("Sombrero");
        Assert.Equal("f", stage.Sounds[^1]);
        Assert.False(stage.ShowsHand());

        stage.Tap("Sombrero");
        Assert.True(stage.ShowsHand());
        stage.Press("Bloom");
        Assert.False(stage.ShowsHand());
    }

    [Fact]
    public void Whoever_asks_again_during_the_last_move_hears_the_sounds_and_the_word_once()
    {
        using var stage = Stage.Play(Address, Blendings.Of("animals/fox", "f x"));
        var row = Ready(stage);
        var misplaced = row.GetCactusItem(0).Owner;
        stage.Press(misplaced);
        stage.Press("Speaker", finger: 1);
        stage.Release(finger: 1);
        stage.Sounds.Clear();
        stage.Move(stage.PointOf(row.GetFinishCactusItem(0).Owner), 0.3);
        stage.Release();
        stage.ExpectEnd(completed: true);

        Assert.Equal(["f", "x", "fox"], stage.Sounds.Where(sound => sound is "f" or "x" or "fox"));
    }

    [Fact]
    public void A_word_with_more_sounds_than_there_are_cacti_is_refused()
    {
        using var stage = Stage.Play(Address, Blendings.Of("wild-animals/elephant", "e l e f a n t"));
        stage.ExpectEnd(completed: false);
        stage.ExpectLogged("needs 7 cacti");
    }

    static CactusCtrl Ready(Stage stage)
    {
        stage.Until(() => stage.CanTap("Sombrero"));
        return stage.Shown("Row").Require<CactusCtrl>();
    }
}
