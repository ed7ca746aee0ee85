using Pivran.Game.CleaningTheWall;
using PivranBase.Guiding;

namespace Pivran.Games.Tests;

public sealed class CleaningTheWallTests
{
    [Fact]
    public void Quick_wipes_clean_and_a_patch_goes_with_the_third_step_of_the_finger()
    {
        using var stage = Play("cat", "dog");
        var dust = stage.Shown("Dust1").Require<DustCtrl>();
        for (var wipes = 0; wipes < 3; wipes++)
        {
            Assert.False(dust.IsClear);
            stage.Press(stage.PointOf(dust.Owner));
            Rub(stage, dust, steps: 1);
            stage.Release();
            stage.Advance(1);
        }

        Assert.True(dust.IsClear);
    }

    [Fact]
    public void A_patch_can_be_rubbed_off_at_its_rim()
    {
        using var stage = Play("cat", "dog");
        var dust = stage.Shown("Dust1").Require<DustCtrl>();
        stage.Press(stage.PointOf(dust.Owner));
        for (var step = 0; step < 6; step++)
            stage.Move(Screen.FromWorld(dust.Owner.Position + new Vector2(-1.8f, step % 2 * 0.4f)));

        Assert.True(dust.IsClear);
    }

    [Fact]
    public void Fifteen_idle_seconds_bring_a_hand_that_stays_until_the_next_press()
    {
        using var stage = Play("cat", "dog cow pig");
        stage.Advance(14.5);
        Assert.Null(stage.Game.GetInChildren<GuidingController>());
        stage.Advance(5);
        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());
        stage.Press("Board");
        Assert.Null(stage.Game.GetInChildren<GuidingController>());

        // A thumb that holds the tablet does not keep it away.
        stage.Advance(15.5);
        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());
    }

    [Fact]
    public void A_child_who_goes_on_tapping_is_told_to_the_end_what_to_do()
    {
        using var stage = Play("cat", "dog");
        stage.Until(() => Mixer.IsSpeaking);
        for (var taps = 0; taps < 20; taps++)
        {
            stage.Tap("Board");
            stage.Advance(0.5);
        }

        Assert.Single(stage.Sounds, sound => sound.EndsWith("rub-the-paint"));
    }

    [Fact]
    public void The_time_in_which_a_word_is_shown_does_not_bring_the_hand_sooner_at_the_next_wall()
    {
        using var stage = Play("cat dog", "pig cow");
        Wash(stage);
        stage.Tap(Answer(stage, isCorrect: true));
        stage.ExpectState("GamePlayTxt");
        stage.Tap(Answer(stage, isCorrect: true));
        stage.ExpectState("GamePlay");

        stage.Advance(14.5);
        Assert.Null(stage.Game.GetInChildren<GuidingController>());
        stage.Advance(1);
        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());
    }

    [Theory]
    [InlineData("cat dog", "pig cow hen", "cat cow dog pig")]
    [InlineData("cat cat", "dog", "cat dog")]
    [InlineData("cat", "games/leaping-frog/cat-stop dog", "cat dog")] // which reads "cat."
    public void The_choice_is_filled_up_to_four_different_words(string rights, string wrongs, string choice)
    {
        using var stage = Play(rights, wrongs);
        Wash(stage);
        stage.Tap(Answer(stage, isCorrect: true));
        stage.ExpectState("GamePlayTxt");

        Assert.Equal(choice, string.Join(' ', stage.Shown("Texts").GetAllInChildren<Text>().Select(text => text.Value).Order()));
        Assert.Equal("cat", Answer(stage, isCorrect: true).GetInChildren<Text>()!.Value);
    }

    [Fact]
    public void The_third_wrong_tap_and_the_third_reminder_bring_the_hand()
    {
        using var stage = Play("cat", "dog");
        Wash(stage);
        stage.Advance(7.1);
        stage.ExpectSound("tap-on");
        for (var taps = 0; taps < 3; taps++)
        {
            Assert.Null(stage.Game.GetInChildren<GuidingController>());
            stage.Tap(Answer(stage, isCorrect: false));
            stage.Advance(1.5);
        }

        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());
        stage.Tap(Answer(stage, isCorrect: false));
        Assert.Null(stage.Game.GetInChildren<GuidingController>());
        stage.Advance(30);
        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());
    }

    static Stage Play(string rights, string wrongs)
    {
        var config = $$"""{"data":[{"answer_rights":[{{Ids(rights)}}],"answer_wrong":[{{Ids(wrongs)}}]}]}""";
        var stage = Stage.Play("CleaningTheWall", config);
        stage.ExpectState("GamePlay");
        return stage;

        static string Ids(string words) => string.Join(',', words.Split(' ').Select(word => $"\"@{word}\""));
    }

    static void Rub(Stage stage, DustCtrl dust, int steps)
    {
        for (var step = 0; step < steps; step++)
            stage.Move(Screen.FromWorld(dust.Owner.Position + new Vector2(step % 2 - 0.5f, 0)));
    }

    /// <summary>Also sees to it that nothing is revealed while the finger is down.</summary>
    static void Wash(Stage stage)
    {
        stage.Press("Board");
        foreach (var dust in stage.Game.GetAllInChildren<DustCtrl>()) Rub(stage, dust, steps: 4);
        stage.Advance(20);
        Assert.DoesNotContain("sparkle", stage.Sounds.Select(Path.GetFileName));
        stage.Release();
        stage.ExpectState("GamePlayImg");
    }

    static SceneObject Answer(Stage stage, bool isCorrect)
    {
        var button = stage.Game.GetAllInChildren<BtnAnswerCtrl>().First(answer => answer.IsCorrect == isCorrect);
        stage.Until(() => button.IsOpen);
        return button.Owner;
    }
}
