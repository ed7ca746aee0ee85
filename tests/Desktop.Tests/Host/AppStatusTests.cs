namespace Pivran.Desktop.Tests;

public sealed class AppStatusTests
{
    [Fact]
    public void Game_time_stands_until_the_window_is_both_restored_and_focused()
    {
        using var program = WholeProgram.Booted();

        Runtime.SetFocused(false);
        Assert.False(TimeRuns());
        Runtime.SetPaused(true);
        Runtime.SetFocused(true);
        Assert.False(TimeRuns());
        Runtime.SetPaused(false);
        Assert.True(TimeRuns());

        Assert.Equal(["unfocus", "focus"], program.Payloads("app_status").Select(payload => (string?)payload["status"]));

        bool TimeRuns()
        {
            program.Stage.Step(2);
            var before = Clock.Time;
            program.Stage.Advance(0.2);
            return Clock.Time > before;
        }
    }
}
