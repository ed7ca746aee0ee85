namespace Pivran.Games.Tests;

public sealed class HandAfterErrorsTests
{
    /// <param name="seconds">From each wrong answer to a tap on the speaker, while the answer is still being refused.</param>
    [Theory]
    [InlineData("FindingRainbows", 1.8)]
    [InlineData("RadoriruZeder", 1.5)]
    [InlineData("VADiz", 0.2)]
    public void The_hand_that_follows_wrong_answers_lets_the_question_finish(string address, double seconds)
    {
        using var stage = Stage.Play(address);
        GamePlayer.For(stage, stage.Game).Play(() => stage.StateName == "GamePlay");
        for (var wrong = 0; wrong < 3 && stage.StateName == "GamePlay"; wrong++)
        {
            stage.Tap(stage.Game.GetAllInChildren<AnswerButton>().First(each => each is { IsOpen: true, IsCorrect: false }).Owner);
            stage.Advance(seconds);
            stage.Tap("Speaker");
            for (var end = Clock.Time + 7; stage.StateName == "GamePlay" && Clock.Time < end;) stage.Step();
        }

        Assert.Equal(("Guiding", false), (stage.StateName, Mixer.IsSpeaking));
    }
}
