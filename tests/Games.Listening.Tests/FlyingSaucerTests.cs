using Capsule = Pivran.Game.DAVIdovizev.ButtonAnswerController;

namespace Pivran.Games.Tests;

public sealed class FlyingSaucerTests
{
    const string Prompt = "FlyingSaucer/tap-on";

    [Fact]
    public void Every_word_is_said_and_described_before_the_first_is_asked_for()
    {
        using var stage = Play("eye", "ear", "nose");
        stage.ExpectState("GamePlay");
        stage.Advance(2);
        var heard = stage.Sounds.Select(sound => sound.Split('/')[^1]).SkipWhile(sound => sound != "beam");
        Assert.Equal(
            "beam eye about-eye beam ear about-ear beam nose about-nose hum zap zap zap tap-on eye", string.Join(' ', heard));
    }

    [Fact]
    public void Two_words_leave_the_first_place_empty_and_wrong_taps_add_up_across_turns()
    {
        using var stage = Play("eye", "ear");
        stage.ExpectState("GamePlay");
        Assert.False(stage.CanTap("Answer1"));
        Assert.Equal(2, stage.Sounds.Count(sound => sound == "FlyingSaucer/zap"));
        Tap(stage, right: false);
        Tap(stage, right: false);
        Tap(stage, right: true);
        stage.ExpectState("GamePlay");
        Tap(stage, right: false);
        Assert.Equal("Guiding", stage.StateName);

        Tap(stage, right: true);
        stage.ExpectEnd(completed: true);
        Assert.Equal(2, stage.Sounds.Count(sound => sound == Prompt));
    }

    [Fact]
    public void A_word_with_two_descriptions_never_stands_beside_itself()
    {
        using var stage = Play("eye", "eye", "ear");
        stage.ExpectState("GamePlay");
        Assert.Equal(["ear", "eye"], stage.Game.GetAllInChildren<Capsule>().FindAll(word => word.IsOpen)
            .ConvertAll(word => word.Answer.Value).Order());
    }

    [Fact]
    public void A_single_word_closes_the_game()
    {
        using var stage = Play("eye");
        stage.ExpectLogged("There is nothing to choose from.");
        stage.ExpectEnd(completed: false);
    }

    static Stage Play(params string[] words)
    {
        var entries = words.Select(word =>
            $$"""{"answer":"@body/{{word}}","description":"@games/flying-saucer/about-{{word}}"}""");
        return Stage.Play("DAVIdovizev", $$"""{"data":[{{string.Join(',', entries)}}]}""");
    }

    static void Tap(Stage stage, bool right)
    {
        stage.Tap(stage.Game.GetAllInChildren<Capsule>().First(word => word.IsOpen && word.IsCorrect == right).Owner);
        stage.Advance(1.1);
    }
}
