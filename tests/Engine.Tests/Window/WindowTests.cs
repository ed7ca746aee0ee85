using System.Runtime.InteropServices;
using SDL;

namespace Pivran.Engine.Tests;

public sealed class WindowTests
{
    [Theory]
    [InlineData("offscreen")]
    [InlineData("none-such")]
    public void Without_a_display_the_window_says_so(string driver)
    {
        SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_VIDEO_DRIVER, driver, SDL_HintPriority.SDL_HINT_OVERRIDE);

        Assert.StartsWith("No display was found", Assert.Throws<DisplayException>(() => new Window("Test")).Message);
    }

    /// <summary>Windows kills the program once that message has been answered.</summary>
    [Fact]
    public void When_Windows_shuts_down_the_program_takes_its_leave_before_it_answers()
    {
        if (!OperatingSystem.IsWindows()) return;

        const uint EndSession = 0x16;
        using var stage = new Stage();
        using var window = new Window("Test");
        var hasLeft = false;
        var hadLeftAtAnswer = ShutDown();

        window.Run(async () =>
        {
            await Wait.Frame();
            hasLeft = true;
        });

        using var answering = PendingWork.Begin();
        Assert.True(stage.Await(hadLeftAtAnswer));

        async Task<bool> ShutDown()
        {
            await Wait.Frame();
            return await Task.Run(() =>
            {
                SendMessageW(window.SystemHandle, EndSession, 1, 0);
                var isDone = hasLeft && Runtime.IsQuitting;
                Window.Close();
                return isDone;
            });
        }
    }

    [Theory]
    [InlineData(1280, 720, 320, 180, 480, 810)]
    [InlineData(960, 1000, 0, 770, 0, 0)]
    [InlineData(2000, 540, 1480, 0, 1920, 1080)]
    public void A_point_is_found_on_the_letterboxed_screen(int width, int height, int x, int y, int across, int up) =>
        Assert.Equal(new Vector2(across, up), Letterbox.ToScreen(new(x, y), new(width, height)));

    [DllImport("user32")]
    static extern nint SendMessageW(nint window, uint message, nint first, nint second);
}
