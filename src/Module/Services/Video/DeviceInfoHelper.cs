/*
 * Weighs memory, screen, hardware decoding and earlier playback failures, and advises the
 * low-resolution variant if even one speaks against the high one. All four are evaluated before
 * the answer, so the log names every reason that applies.
 */
namespace Pivran.Service.Helper;

using Decoders = AndroidVideoDecoderHelper;

public static class DeviceInfoHelper
{
    const int LeastMemoryMegabytes = 3072;
    /// <summary>
    /// Compared with the product of both sides, so the screen's orientation does not matter:
    /// 1080x1920 gives 2073600 and is enough, 1280x720 gives 921600 and is not.
    /// </summary>
    const int LeastPixels = 1920 * 1080;

    static readonly TaggedLog log = new("[DeviceInfoHelper]");

    /// <summary>Whether this device is better served by the low-resolution variant of a video story.</summary>
    public static bool ShouldUseLowResolutionVideo()
    {
        var memory = Device.MemoryMegabytes;
        var width = (int)Device.DisplaySize.X;
        var height = (int)Device.DisplaySize.Y;
        log.Info($"Device info: RAM: {memory}MB, Screen: {width}x{height}");

        (bool Applies, string Text)[] reasons =
        [
            (memory < LeastMemoryMegabytes, $"RAM is too low ({memory}MB < {LeastMemoryMegabytes}MB)"),
            ((long)width * height < LeastPixels, $"Screen resolution is too low ({width}x{height} < {LeastPixels} pixels)"),
            (!Decoders.CanHardwareDecodeHighVariant(), $"no hardware decoder for {Decoders.HighWidth}x{Decoders.HighHeight}"),
            (Decoders.IsHighVariantBlocked, "this device already failed to play the high resolution variant"),
        ];
        foreach (var reason in reasons.Where(reason => reason.Applies))
            log.Info($"Should use low resolution video: {reason.Text}");
        return reasons.Any(reason => reason.Applies);
    }
}
