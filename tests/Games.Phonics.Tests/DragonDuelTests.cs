using Pivran.Game.DozurudaDerOvover;
using PivranBase.Guiding;
using Flame = Pivran.Game.DozurudaDerOvover.ButtonAnswerController;

namespace Pivran.Games.Tests;

public sealed class DragonDuelTests
{
    [Theory]
    [InlineData("Ship", "sh i p", "sh", "<color=blue>Sh</color>ip")]
    [InlineData("cats", "c a t", "a", "c<color=blue>a</color>ts")]
    [InlineData("at", "a tt", "a", "<color=blue>a</color>t")]
    [InlineData("dad", "d a d", "d", "<color=blue>d</color>a<color=blue>d</color>")]
    public void The_found_sound_is_coloured_in_the_word(string word, string sounds, string found, string shown) =>
        Assert.Equal(shown, QuestionController.HighlightCorrectPhonemeInWord(word, sounds.Split(' '), found));

    [Fact]
    public void The_third_wrong_sound_in_a_row_brings_the_hand_and_only_the_last_word_the_final_attack()
    {
        using var stage = Stage.Play("DozurudaDerOvover");
        for (var mistakes = 0; mistakes < 3; mistakes++)
        {
            stage.ExpectState("GamePlay");
            Assert.Null(stage.Game.GetInChildren<GuidingController>());
            Tap(stage, right: false);
        }

        stage.ExpectState("GamePlay");
        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());
        Tap(stage, right: true);
        stage.ExpectState("Intro2");
        Assert.DoesNotContain("DragonDuel/last-charge", stage.Sounds);

        stage.ExpectState("GamePlay");
        Tap(stage, right: true);
        stage.ExpectEnd(completed: true);
        Assert.Contains("DragonDuel/last-charge", stage.Sounds);
    }

    [Fact]
    public void Silence_brings_the_question_again_also_after_a_tap_has_cut_it_short()
    {
        using var stage = Stage.Play("DozurudaDerOvover");
        stage.ExpectState("GamePlay");
        stage.Advance(7.2);
        Tap(stage, right: false);
        Assert.Equal(2, Questions());

        stage.ExpectState("GamePlay");
        stage.Advance(7.2);
        Assert.Equal(3, Questions());

        int Questions() => stage.Sounds.Count(sound => sound == "DragonDuel/find-the-sound");
    }

    static void Tap(Stage stage, bool right) =>
        stage.Tap(stage.Game.GetAllInChildren<Flame>().First(flame => flame.IsCorrect == right).Owner);
}
