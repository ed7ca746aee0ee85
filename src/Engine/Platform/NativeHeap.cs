using System.Runtime.InteropServices;

namespace Pivran.Engine;

/// <summary>The C library's heap, in which the pixels of pictures lie.</summary>
static unsafe class NativeHeap
{
    const int TrimThresholdOption = -1, MapThresholdOption = -3, MostHeapsOption = -8;

    /// <summary>Enough that workers rarely wait for each other.</summary>
    const int MostHeaps = 4;

    /// <summary>Above a frame of a film, whose memory is better reused; below the painting of a story's page.</summary>
    const int LargeBlock = 4 << 20;

    /// <summary>
    /// Makes large blocks go back to the system when they are freed. Left alone, Linux's C library keeps them in the heap of
    /// whichever worker thread decoded the picture, and the program grows with every story. It would also give nearly every
    /// thread a heap of its own, each with gaps that no other thread can fill.
    /// </summary>
    public static void KeepSmall()
    {
        var setOption = (delegate* unmanaged<int, int, int>)Find("mallopt");
        if (setOption is null) return;
        setOption(MostHeapsOption, MostHeaps);
        setOption(MapThresholdOption, LargeBlock);
        setOption(TrimThresholdOption, 2 * LargeBlock);
    }

    /// <summary>Gives back the gaps that smaller blocks have left. It takes some milliseconds: not for every frame.</summary>
    public static void Trim()
    {
        var trim = (delegate* unmanaged<nuint, int>)Find("malloc_trim");
        if (trim is not null) trim(0);
    }

    /// <summary>0 on a system with another C library.</summary>
    static nint Find(string function) => OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library)
        && NativeLibrary.TryGetExport(library, function, out var address) ? address : 0;
}
