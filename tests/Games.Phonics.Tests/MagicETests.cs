using Pivran.Game.MagicE;

namespace Pivran.Games.Tests;

public sealed class MagicETests
{
    const string Cap = """
        {"blending_l":"@clothes/cap","blending_f":"@little-words/cape","phonic_l":["@phonics/c","@phonics/a","@phonics/p"]}
        """;

    [Fact]
    public void Only_taps_on_the_fallen_star_count_and_they_need_not_be_in_a_row()
    {
        using var stage = Play(Cap);
        Assert.Equal("c a p cap", string.Join(' ', stage.Sounds.Intersect(["c", "a", "p", "cap", "cape"])));
        Assert.Equal(4, stage.Game.GetAllInChildren<ButtonStarController>().Count);

        foreach (var star in (string[])["Star4", "Star1", "Star4", "Star2", "Star3", "Star4", "Star4"])
        {
            stage.Tap(star);
            stage.Advance(0.8);
        }

        stage.ExpectState("Guiding");
        Assert.DoesNotContain("right", stage.Sounds);
        stage.Tap("Star4");
        Assert.Contains("right", stage.Sounds);
        Assert.DoesNotContain(stage.Game.GetAllInChildren<ButtonStarController>(), star => star.IsOpen);

        stage.ExpectEnd(completed: true);
        Assert.Single(stage.Sounds, "cape");
    }

    [Fact]
    public void A_star_is_in_full_colour_from_its_landing_until_it_has_spoken()
    {
        using var stage = Stage.Play("MagicE", $$"""{"data":[{{Cap}}]}""");
        stage.Until(() => stage.Sounds.Contains("MagicE/laugh2"));
        Assert.Equal(0, Paleness("Star2"));
        stage.Until(() => stage.Sounds.Contains("a"));
        Assert.Equal((1, 0), (Paleness("Star1"), Paleness("Star2")));

        float Paleness(string star) => stage.Shown(star).Require<CanvasGroup>().Paleness;
    }

    [Fact]
    public void A_wriggling_star_keeps_the_others_closed_and_says_its_sound_once_at_a_time()
    {
        using var stage = Play(Cap);
        stage.Sounds.Clear();

        stage.Tap("Star2");
        stage.Tap("Star2");

        Assert.Equal(["pop", "a", "pop"], stage.Sounds);
        Assert.False(stage.CanTap("Star4"));
        stage.Advance(0.8);
        Assert.True(stage.CanTap("Star4"));
    }

    [Fact]
    public void Covers_and_landscapes_come_round_after_three_turns()
    {
        using var stage = Play(Cap, Cap, Cap, Cap);
        (string Ground, string Cover)[] turns =
            [("Glade", "#009C49"), ("Craters", "#C1C1C1"), ("Clouds", "#FFFFFF"), ("Glade", "#009C49")];
        foreach (var (ground, cover) in turns)
        {
            stage.ExpectState("GamePlay");
            Assert.True(Screen.WorldRect.Contains(stage.Shown(ground).Position));
            Assert.Equal(Color.Parse(cover), stage.Shown("Cover").Require<Image>().Color);
            for (var tap = 0; tap < 5; tap++) stage.Tap("Star4");
            stage.ExpectState("ResultPlay");
        }
    }

    [Fact]
    public void A_word_with_more_letters_than_stars_closes_the_game()
    {
        using var stage = Stage.Play("MagicE", """{"data":[{"blending_l":"@animals/snake","blending_f":"@animals/snake"}]}""");
        stage.ExpectEnd(completed: false);
    }

    static Stage Play(params string[] entries)
    {
        var stage = Stage.Play("MagicE", $$"""{"data":[{{string.Join(',', entries)}}]}""");
        stage.ExpectState("GamePlay");
        return stage;
    }
}
