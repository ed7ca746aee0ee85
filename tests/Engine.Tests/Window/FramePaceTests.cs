namespace Pivran.Engine.Tests;

public sealed class FramePaceTests
{
    [Theory]
    [InlineData(true, false, 30)]
    [InlineData(true, true, 60)]
    [InlineData(false, false, 60)]
    public void Left_alone_only_a_software_renderer_without_a_game_rests(bool inSoftware, bool gameRuns, int rate)
    {
        using var stage = new Stage();
        var pace = new FramePace(inSoftware);
        new SceneObject("Game").Add<Game>().Owner.SetActive(gameRuns);

        stage.Advance(2);
        Assert.Equal(60, pace.ChooseRate());
        stage.Advance(3);
        Assert.Equal(rate, pace.ChooseRate());

        pace.NoteInput();
        Assert.Equal(60, pace.ChooseRate());
        Runtime.SetFocused(false);
        Assert.Equal(10, pace.ChooseRate());
    }

    sealed class Game : Component, INeedsFullFrameRate;
}
