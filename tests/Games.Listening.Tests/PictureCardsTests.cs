using Pivran.Game.ZerizOroRido;

namespace Pivran.Games.Tests;

public sealed class PictureCardsTests
{
    const string Address = "ZerizOroRido", Prompt = "PictureCards/tap-on";
    const string Cat = """{"question_data":"@animals/cat","answer_w":["@animals/cat","@animals/dog","@animals/pig"]}""";

    [Fact]
    public void Each_speaker_says_its_card_and_the_right_tap_swaps_the_speakers_for_the_words()
    {
        using var stage = Play();
        Assert.Empty(Words(stage));
        foreach (var place in new[] { 1, 2, 3 })
        {
            stage.Tap($"Speaker{place}");
            var card = stage.Shown($"Card{place}").Require<ElementController>();
            Assert.Equal(card.Picture.Require<Image>().Sprite!.Name, stage.Sounds[^1]);
        }

        Tap(stage, right: true);
        Assert.Equal(["cat", "dog", "pig"], Words(stage).Select(word => word.Value).Order());
        Assert.Equal("cat", Words(stage).Single(word => word.Color == ElementController.RightWordColor).Value);
        Assert.Empty(stage.Game.GetAllInChildren<ButtonSpeakerController>());

        stage.ExpectState("Intro");
        stage.ExpectState("GamePlay");
        Assert.Empty(Words(stage));
        Tap(stage, right: true);
        Assert.Single(Words(stage), word => word.Color == ElementController.RightWordColor);
        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void Wrong_taps_add_up_across_turns_and_a_speaker_ends_the_hint()
    {
        using var stage = Play();
        Tap(stage, right: false);
        Tap(stage, right: false);
        Tap(stage, right: true);
        stage.ExpectState("Intro");
        stage.ExpectState("GamePlay");

        Tap(stage, right: false);
        Assert.Equal(("Guiding", 3), (stage.StateName, stage.Sounds.Count(sound => sound == "wrong")));

        stage.Tap("Speaker1");
        Assert.Equal("GamePlay", stage.StateName);
        Assert.Contains(stage.Sounds[^1], new[] { "cat", "dog", "pig" });
    }

    [Fact]
    public void Fifteen_seconds_after_the_last_tap_the_question_comes_again()
    {
        using var stage = Play();
        stage.Advance(10);
        stage.Tap("Speaker1");
        stage.Sounds.Clear();

        stage.Advance(14.8);
        Assert.Empty(stage.Sounds);
        stage.Advance(4);
        Assert.Equal([Prompt, "cat"], stage.Sounds);
    }

    [Fact]
    public void A_speaker_that_is_tapped_while_the_question_comes_again_is_not_cut_by_its_word()
    {
        using var stage = Play();
        stage.Sounds.Clear();
        stage.Until(() => stage.Sounds.Count > 0);
        stage.Tap("Speaker1");
        stage.Advance(4);
        Assert.Equal(2, stage.Sounds.Count);
    }

    [Fact]
    public void Who_only_listens_to_the_cards_is_shown_the_right_one()
    {
        using var stage = Play();
        for (var seconds = 0; seconds < 45; seconds += 5)
        {
            stage.Tap("Speaker1");
            stage.Advance(5);
        }

        Assert.Equal("Guiding", stage.StateName);
    }

    [Fact]
    public void The_hand_waits_until_the_question_has_been_asked()
    {
        using var stage = Play();
        stage.Advance(14);
        stage.Tap("Speaker1");
        stage.Sounds.Clear();

        stage.ExpectState("Guiding");
        Assert.Equal([Prompt, "cat", Prompt, "cat"], stage.Sounds);
    }

    [Fact]
    public void The_hand_that_follows_the_third_wrong_card_lets_the_question_finish()
    {
        using var stage = Play();
        stage.Sounds.Clear();
        stage.Until(() => stage.Sounds.Count > 0);
        for (var tap = 0; tap < 3; tap++) Tap(stage, right: false);

        stage.Until(() => stage.StateName == "Guiding", seconds: 5);
        Assert.Contains("cat", stage.Sounds);
    }

    [Theory]
    [InlineData("""["@animals/cat","@animals/dog"]""")]
    [InlineData("""["@animals/hen","@animals/dog","@animals/pig"]""")]
    public void A_turn_that_cannot_be_laid_out_or_won_closes_the_game(string cards)
    {
        using var stage = Stage.Play(Address, $$"""{"data":[{"question_data":"@animals/cat","answer_w":{{cards}}}]}""");

        stage.ExpectEnd(completed: false);
        stage.ExpectLogged("needs 3 cards");
    }

    static Stage Play()
    {
        var stage = Stage.Play(Address, $$"""{"data":[{{Cat}},{{Cat}}]}""");
        stage.ExpectState("GamePlay");
        return stage;
    }

    static List<Text> Words(Stage stage) => stage.Game.GetAllInChildren<Text>().FindAll(text => text.Owner.Name == "Word");

    static void Tap(Stage stage, bool right) =>
        stage.Tap(stage.Game.GetAllInChildren<ElementController>().Find(card => card.IsCorrect == right)!.Owner);
}
