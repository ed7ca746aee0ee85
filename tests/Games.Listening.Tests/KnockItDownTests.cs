using PivranBase.Guiding;
using HouseWindow = Pivran.Game.BuildingDemolition.ButtonAnswerController;

namespace Pivran.Games.Tests;

public sealed class KnockItDownTests
{
    const string Prompt = "KnockItDown/tap-on";

    [Theory]
    [InlineData("one two one", 6, 2)]
    [InlineData("one two three four five six", 6, 6)]
    [InlineData("one two three four five six seven", 9, 7)]
    [InlineData("one two three four five six seven eight nine ten", 9, 9)]
    public void The_house_fits_its_words_and_each_is_asked_once(string words, int windows, int turns)
    {
        using var stage = Play([.. words.Split(' ').Select(word => Item(word, -1))]);
        Assert.Equal(windows, Windows(stage).Count);
        for (var turn = 0; turn < turns; turn++)
        {
            stage.ExpectState("GamePlay");
            var right = Assert.Single(Windows(stage), window => window.IsCorrect);
            Assert.Equal(right.Answer!.AudioWord!.Name, stage.Sounds[^1]);
            stage.Tap(right.Owner);
            stage.Until(() => stage.StateName != "GamePlay");
        }

        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void A_word_without_a_pair_stands_alone()
    {
        using var stage = Play("""{"word":"@numbers/one"}""", """{"word":"@numbers/two"}""");
        Assert.Single(Windows(stage), window => window.IsCorrect);
    }

    [Fact]
    public void Wrong_taps_add_up_across_turns_and_the_hand_passes_over_the_broken_window_of_a_pair()
    {
        using var stage = Play(Item("one", 3), Item("two", 3));
        TapBoards(stage);
        TapBoards(stage);
        stage.Tap("Window1");
        stage.ExpectState("PreGamePlay");
        stage.ExpectState("GamePlay");
        Assert.False(stage.CanTap("Window1"));

        TapBoards(stage);
        Assert.Equal("Guiding", stage.StateName);
        Assert.True(stage.Shown("Window2").WorldBounds.Contains(stage.Game.GetInChildren<GuidingController>()!.Owner.Position));
    }

    [Fact]
    public void A_window_that_breaks_under_the_hand_keeps_its_colours()
    {
        using var stage = Play(Item("one", -1), Item("two", -1));
        for (var tap = 0; tap < 3; tap++) TapBoards(stage);
        Assert.Equal("Guiding", stage.StateName);
        var right = Windows(stage).Single(window => window.IsCorrect).Owner;

        stage.Tap(right);
        stage.ExpectState("PreGamePlay");

        Assert.Equal(0, right.Require<CanvasGroup>().Paleness);
    }

    [Fact]
    public void Silence_repeats_the_question_and_a_window_cuts_it_short()
    {
        using var stage = Play(Item("one", -1), Item("two", -1));
        stage.Advance(9.1);
        stage.Tap("Speaker");
        Assert.Equal(2, stage.Sounds.Count(sound => sound == Prompt));

        TapBoards(stage);
        Assert.EndsWith("wrong", stage.Sounds[^1]);
        stage.Tap("Speaker");
        Assert.Equal(Prompt, stage.Sounds[^1]);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_hand_that_follows_27_seconds_without_an_answer_lets_the_question_finish(bool tapsSpeaker)
    {
        using var stage = Play(Item("one", -1), Item("two", -1));
        for (var second = 0; second < 26; second++)
        {
            if (tapsSpeaker) stage.Tap("Speaker");
            stage.Advance(1);
        }

        Assert.Equal("GamePlay", stage.StateName);
        stage.Until(() => stage.StateName == "Guiding", seconds: 5);
        Assert.NotEqual(Prompt, stage.Sounds[^1]);
    }

    [Fact]
    public void The_hand_that_follows_the_third_wrong_window_lets_the_question_finish()
    {
        using var stage = Play(Item("one", -1), Item("two", -1));
        TapBoards(stage);
        TapBoards(stage);
        stage.Tap("Window6");
        stage.Tap("Speaker");
        stage.Until(() => stage.StateName == "Guiding", seconds: 5);
        Assert.NotEqual(Prompt, stage.Sounds[^1]);
    }

    [Fact]
    public void A_fourth_wrong_window_does_not_cost_the_hand_that_waits_for_the_question()
    {
        using var stage = Play(Item("one", -1), Item("two", -1));
        TapBoards(stage);
        TapBoards(stage);
        stage.Tap("Window6");
        stage.Tap("Speaker");
        stage.Advance(1.2);
        Assert.Equal("GamePlay", stage.StateName);
        TapBoards(stage);
        Assert.Equal("Guiding", stage.StateName);
    }

    [Fact]
    public void An_answered_question_cannot_be_asked_again_into_the_next_one()
    {
        using var stage = Play(Item("one", -1), Item("two", -1));
        stage.Tap(Windows(stage).Single(window => window.IsCorrect).Owner);
        Assert.False(stage.CanTap("Speaker"));

        stage.ExpectState("PreGamePlay");
        stage.ExpectState("GamePlay");
        Assert.True(stage.CanTap("Speaker"));
    }

    static string Item(string number, int pair) => $$"""{"word":"@numbers/{{number}}","pair":{{pair}}}""";

    static Stage Play(params string[] items)
    {
        var stage = Stage.Play("BuildingDemolition", $$"""{"data":[{"answer_right":[{{string.Join(',', items)}}]}]}""");
        stage.ExpectState("GamePlay");
        return stage;
    }

    static List<HouseWindow> Windows(Stage stage) => stage.Game.GetAllInChildren<HouseWindow>();

    static void TapBoards(Stage stage)
    {
        stage.Tap("Window6");
        stage.Advance(1.2);
    }
}
