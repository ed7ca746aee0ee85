using static SDL.SDL3;

namespace Pivran.Engine;

/// <summary>The system's own message, for when the program has no window to say it in.</summary>
public static class MessageBox
{
    /// <summary>Waits until somebody has closed it. Without a display it returns at once.</summary>
    public static void Show(string title, string text)
    {
        unsafe
        {
            SDL_ShowSimpleMessageBox(SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);
        }
    }
}
