using System.Runtime.InteropServices;

namespace Pivran.Engine;

/// <summary>
/// Windows shuts down, or the user logs off. The window is told so by a message that SDL does not pass on, and once that is answered,
/// the program is killed.
/// </summary>
static unsafe partial class SessionEnd
{
    const int WindowProcedure = -4;
    const uint EndSession = 0x16;

    static nint sdlProcedure;
    static Action? beforeAnswer;

    /// <param name="before">Takes some seconds at most, or Windows kills the program all the same.</param>
    public static void Watch(nint window, Action before)
    {
        beforeAnswer = before;
        sdlProcedure = SetWindowLongPtrW(window, WindowProcedure, (nint)(delegate* unmanaged<nint, uint, nint, nint, nint>)&Receive);
    }

    /// <param name="first">0 where another program has kept the session from ending.</param>
    [UnmanagedCallersOnly]
    static nint Receive(nint window, uint message, nint first, nint second)
    {
        if (message == EndSession && first != 0) Log.Guard(beforeAnswer);
        return CallWindowProcW(sdlProcedure, window, message, first, second);
    }

    [LibraryImport("user32")]
    private static partial nint SetWindowLongPtrW(nint window, int index, nint value);

    [LibraryImport("user32")]
    private static partial nint CallWindowProcW(nint procedure, nint window, uint message, nint first, nint second);
}
