/*
 * Judges from the platform's codec list whether a frame size and type decode in hardware, and from
 * a file's first video track whether that file will play. Playback results feed a strike counter;
 * at the limit the app version is written to the preferences, and IsHighVariantBlocked compares it
 * with the running one. The counter and the cached codec answer last until a runtime reset, the
 * stored version beyond it.
 */
namespace Pivran.Service.Helper;

/// <summary>
/// Asks the platform what it can decode, and keeps a device away from the high-resolution variant after two failures.
/// Whatever cannot be asked counts as playable.
/// </summary>
public static class AndroidVideoDecoderHelper
{
    internal const int HighWidth = 2340, HighHeight = 1080;

    const string HighFormat = "video/avc";
    const string BlockedKey = "video_high_variant_blocked";
    /// <summary>
    /// Only wider files touch the strike counter: 1920 is ignored, 2340 counts.
    /// </summary>
    const int WidestLowVariant = 1920;
    const int StrikesBeforePinning = 2;
    /// <summary>
    /// Below this API level the codec's name decides instead of its flag.
    /// </summary>
    const int FirstApiLevelWithHardwareFlag = 29;

    static readonly TaggedLog log = new("[AndroidVideoDecoderHelper]");
    static readonly string[] SoftwarePrefixes = ["OMX.google.", "c2.android."];

    static int consecutiveFailureCount;
    /// <summary>
    /// Null until the first question. An answer assumed after a failed query is kept as well.
    /// </summary>
    static bool? highVariantSupportCache;

    static AndroidVideoDecoderHelper() => Runtime.OnReset(() =>
    {
        consecutiveFailureCount = 0;
        highVariantSupportCache = null;
    });

    /// <summary>Holds for the running version of the program only: an update gets a new chance.</summary>
    public static bool IsHighVariantBlocked => Preferences.GetString(BlockedKey) == Device.AppVersion;

    /// <summary>False only where the platform says that it plays no film at all.</summary>
    public static bool HasDecoder =>
        Attempt.Or(true, "[AndroidVideoDecoderHelper] Decoder query failed: ", () => MediaFramework.Current?.ListCodecs() is not []);

    public static bool CanHardwareDecodeHighVariant() =>
        highVariantSupportCache ??= CanHardwareDecode(HighWidth, HighHeight, HighFormat);

    public static bool CanHardwareDecode(int width, int height, string mimeType)
    {
        try
        {
            // Without a usable size or any listed codec there is nothing to judge by, hence true.
            // A list in which no codec fits gives false.
            if (width < 1 || height < 1 || MediaFramework.Current?.ListCodecs() is not { Count: > 0 } codecs)
                return true;

            // Does not stop at the first that fits: every decoder is to be in the log.
            var supported = false;
            foreach (var codec in codecs)
                supported |= DecodesInHardware(codec, width, height, mimeType);
            log.Info($"Hardware decode of {width}x{height} {mimeType}: {supported}");
            return supported;
        }
        catch (Exception error)
        {
            log.Warning($"Decoder query failed, assuming supported: {error.Message}");
            return true;
        }
    }

    public static bool CanPlayLocalVideo(string? path)
    {
        try
        {
            // Also taken for a file that has no video track, such as pure audio.
            if (FirstVideoTrack(path) is not { } track)
                return true;

            // The two checks differ: this one demands a hardware decoder for the frame size, while
            // FindDecoder accepts whichever decoder the platform names for the whole track. Both
            // must agree.
            var sizeSupported = CanHardwareDecode(track.Width, track.Height, track.MimeType);
            var (decoder, formatSupported) = FindDecoder(track);
            log.Info($"{track.MimeType} {track.Width}x{track.Height} -> decoder={decoder ?? "NONE"} "
                + $"formatSupported={formatSupported} sizeSupported={sizeSupported}");
            return formatSupported && sizeSupported;
        }
        catch (Exception error)
        {
            log.Warning($"Playability check failed for {path}, assuming playable: {error.Message}");
            return true;
        }
    }

    /// <summary>
    /// A narrow film that plays proves nothing about the wide ones and leaves the count alone: wide
    /// failure, narrow success, wide failure still pins the device.
    /// </summary>
    public static void ReportPlaybackSuccess(string? path)
    {
        if (TryGetVideoSize(path, out var width, out _) && width > WidestLowVariant)
            consecutiveFailureCount = 0;
    }

    /// <summary>The second failure in a row of a high-resolution file pins the device and deletes the file.</summary>
    public static void ReportPlaybackFailure(string? path)
    {
        // A file whose size cannot be read gives no strike, since it may not be a wide one. Once
        // the device is blocked, nothing more is counted or deleted.
        if (IsHighVariantBlocked || !TryGetVideoSize(path, out var width, out var height) || width <= WidestLowVariant)
            return;

        // The first failure makes the count 1, which is below 2, and returns; the second makes it
        // 2 and goes on to the pinning.
        if (++consecutiveFailureCount < StrikesBeforePinning)
        {
            log.Warning($"{width}x{height} would not play "
                + $"(strike {consecutiveFailureCount}/{StrikesBeforePinning}); not pinning yet in case this is transient");
            return;
        }

        Preferences.SetString(BlockedKey, Device.AppVersion);
        // Saved before the deletion, so that the block holds even if the file cannot be removed.
        Preferences.Save();
        log.Warning($"{width}x{height} would not play; pinning this device to the low-resolution variant from now on");
        try
        {
            // The path cannot be null here, because TryGetVideoSize finds no track for a null or
            // empty one.
            Files.Delete(path!);
        }
        catch (Exception error)
        {
            log.Warning($"Could not remove the unplayable file {path}: {error.Message}");
        }
    }

    /// <summary>
    /// An error rules out this codec alone, so the answer is false here and not true as in the
    /// callers; another codec can still turn the result to true.
    /// </summary>
    static bool DecodesInHardware(MediaCodec codec, int width, int height, string mimeType)
    {
        try
        {
            if (codec.IsEncoder || !SupportsType(codec, mimeType) || codec.LargestFrame(mimeType) is not { } largest)
                return false;

            // Each side must fit: 2340x1080 fails against a largest frame of 1920x1920, although
            // that has more pixels.
            var fits = width <= largest.Width && height <= largest.Height;
            var hardware = IsHardwareAccelerated(codec);
            log.Info(
                $"{codec.Name}: {width}x{height} supported={fits} hardware={hardware} "
                + $"(max {largest.Width}x{largest.Height})");
            return fits && hardware;
        }
        catch (Exception error)
        {
            log.Warning($"Skipped a codec: {error.Message}");
            return false;
        }
    }

    static bool SupportsType(MediaCodec codec, string mimeType) =>
        codec.MimeTypes.Contains(mimeType, StringComparer.OrdinalIgnoreCase);

    /// <summary>
    /// By name, "OMX.google.h264.decoder" counts as software whatever its case, and so does a codec
    /// without a name.
    /// </summary>
    static bool IsHardwareAccelerated(MediaCodec codec) => MediaFramework.Current!.ApiLevel >= FirstApiLevelWithHardwareFlag
        ? codec.IsHardwareAccelerated
        : codec.Name.Length > 0
            && !SoftwarePrefixes.Any(prefix => codec.Name.StartsWith(prefix, StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// An empty answer is a real no. A failed query reports support without a name, which leaves
    /// the verdict to the size check in CanPlayLocalVideo.
    /// </summary>
    static (string? Name, bool Supported) FindDecoder(MediaTrack track)
    {
        try
        {
            return MediaFramework.Current!.FindDecoder(track) is { Length: > 0 } name ? (name, true) : (null, false);
        }
        catch (Exception error)
        {
            log.Warning($"findDecoderForFormat failed ({error.Message}), relying on the frame-size check alone");
            return (null, true);
        }
    }

    /// <summary>
    /// Both sizes stay 0 when the file has no video track or cannot be read, and the result is then
    /// false.
    /// </summary>
    static bool TryGetVideoSize(string? path, out int width, out int height)
    {
        (width, height) = (0, 0);
        try
        {
            if (FirstVideoTrack(path) is { } track)
            {
                (width, height) = (track.Width, track.Height);
                log.Info($"{path} track {track.Index}: {track.MimeType} {track.Width}x{track.Height}");
            }
        }
        catch (Exception error)
        {
            log.Warning($"Could not read video size from {path}: {error.Message}");
        }

        return width > 0 && height > 0;
    }

    /// <summary>
    /// Tracks of other kinds are skipped, so an audio track in front does not hide the film.
    /// </summary>
    static MediaTrack? FirstVideoTrack(string? path) => string.IsNullOrEmpty(path)
        ? null
        : MediaFramework.Current?.ReadTracks(path)
            .FirstOrDefault(track => track.MimeType.StartsWith("video/", StringComparison.Ordinal));
}
