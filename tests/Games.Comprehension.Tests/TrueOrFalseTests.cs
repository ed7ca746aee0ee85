using Crate = Pivran.Game.LetMakeFirework.ButtonAnswerController;

namespace Pivran.Games.Tests;

public sealed class TrueOrFalseTests
{
    [Theory]
    [InlineData("True", "False", "TrueOrFalse/true-or-false")]
    [InlineData("true", "false", "cat")]
    [InlineData("Yes", "No", "cat")]
    public void Only_True_and_False_bring_the_extra_prompt(string right, string wrong, string lastSound)
    {
        using var stage = Stage.Play("LetMakeFirework", $$"""
            {"data":[{"question":"@animals/cat","right_answers":["{{right}}"],"wrong_answers":["{{wrong}}"]}]}
            """);
        stage.ExpectState("GamePlay");

        Assert.Equal(lastSound, stage.Sounds[^1]);
        Assert.Equal(right, Crate(stage, isCorrect: true).GetInChildren<Text>()!.Value);
    }

    [Fact]
    public void Zur_and_the_crates_make_room_only_for_a_picture()
    {
        using var stage = Play();
        Assert.True(stage.Shown("Easel").WorldBounds.Right < stage.Shown("Left").WorldBounds.Left);
        Assert.True(stage.Shown("Zur").Position.X > 0);

        Answer(stage, isCorrect: true);
        stage.ExpectState("Intro");
        stage.ExpectState("GamePlay");

        Assert.False(stage.Game.Find("Easel")!.ActiveInHierarchy);
        Assert.Equal(0, stage.Shown("Zur").Position.X, tolerance: 0.01);
        Assert.Equal(0, stage.Shown("Crates").Position.X, tolerance: 0.01);
    }

    [Fact]
    public void The_third_bang_of_the_game_brings_the_hand_and_the_speaker_then_repeats_the_question_once()
    {
        using var stage = Play();
        foreach (var isCorrect in (bool[])[false, false, true, false])
        {
            stage.ExpectState("GamePlay");
            Assert.DoesNotContain("hint", stage.Sounds);
            Answer(stage, isCorrect);
        }

        Assert.Equal("Guiding", stage.StateName);
        stage.Sounds.Clear();
        stage.Tap("Speaker");
        stage.Tap("Speaker");

        Assert.Equal("GamePlay", stage.StateName);
        Assert.Single(stage.Sounds, "the-crab-helps-fin");
    }

    /// <summary>The sample's first question has a picture, and its second has none.</summary>
    static Stage Play()
    {
        var stage = Stage.Play("LetMakeFirework");
        stage.ExpectState("GamePlay");
        return stage;
    }

    static void Answer(Stage stage, bool isCorrect)
    {
        stage.Tap(Crate(stage, isCorrect));
        stage.Advance(2.4);
    }

    static SceneObject Crate(Stage stage, bool isCorrect) =>
        stage.Game.GetAllInChildren<Crate>().First(crate => crate.IsCorrect == isCorrect).Owner;
}
