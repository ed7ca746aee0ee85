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

    [Theory]
    [InlineData(1280, 720, 320, 180, 480, 810)]
    [InlineData(960, 1000, 0, 770, 0, 0)]
    [InlineData(2000, 540, 1480, 0, 1920, 1080)]
    public void A_point_is_found_on_the_letterboxed_screen(int width, int height, int x, int y, int across, int up) =>
        Assert.Equal(new Vector2(across, up), Letterbox.ToScreen(new(x, y), new(width, height)));
}
