namespace Pivran.Games.Tests;

public sealed class SilenceTests
{
    [Theory]
    [InlineData("ZerizOroRido")]
    [InlineData("DAVIdovizev")]
    [InlineData("BuildingDemolition")]
    public void A_child_who_understands_no_question_and_only_waits_is_shown_the_answer(string address)
    {
        using var stage = Stage.Play(address);
        stage.ExpectState("GamePlay");
        stage.ExpectState("Guiding");
        stage.ExpectState("GamePlay");
        stage.ExpectNoErrors();
    }
}
