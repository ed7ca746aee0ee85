namespace Pivran.Engine;

/// <summary>The window cannot be shown. The message is meant for the person who started the program.</summary>
public sealed class DisplayException(string message) : Exception(message)
{
    internal static DisplayException FromSdl(string what) => new($"{what}: {SDL.SDL3.SDL_GetError()}");
}
