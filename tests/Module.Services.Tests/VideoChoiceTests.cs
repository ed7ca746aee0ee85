using Pivran.Service.Helper;
using static Pivran.Service.Helper.AndroidVideoDecoderHelper;

namespace Pivran.Tests.Services;

public sealed class VideoChoiceTests : IDisposable
{
    readonly Stage stage = new();

    public VideoChoiceTests() => (Device.MemoryMegabytes, Device.DisplaySize) = (3072, new(1920, 1080));

    public void Dispose() => stage.Dispose();

    static MediaCodec Decoder(string name, int widest = 4096, bool hardware = true) =>
        new(name, ["VIDEO/avc"], _ => (widest, 2160)) { IsHardwareAccelerated = hardware };

    [Theory]
    [InlineData(3072, 1920, 1080, false)]
    [InlineData(3072, 1080, 1920, false)]
    [InlineData(3071, 1920, 1080, true)]
    [InlineData(8192, 1366, 768, true)]
    public void Little_memory_or_a_small_screen_chooses_the_low_variant(int memory, int width, int height, bool low)
    {
        (Device.MemoryMegabytes, Device.DisplaySize) = (memory, new(width, height));

        Assert.Equal(low, DeviceInfoHelper.ShouldUseLowResolutionVideo());
    }

    [Theory]
    [InlineData(29, "c2.android.avc", 4096, true, true)]
    [InlineData(29, "vendor", 4096, false, false)]
    [InlineData(29, "vendor", 1920, true, false)]
    [InlineData(28, "C2.Android.avc", 4096, true, false)]
    [InlineData(28, "vendor", 4096, false, true)]
    public void The_high_variant_needs_a_hardware_decoder_of_its_size(int level, string name, int widest, bool flag, bool decodes)
    {
        var broken = Decoder("broken") with { LargestFrame = _ => throw new NotSupportedException() };
        MediaFramework.Current =
            new Table(level, broken, Decoder("encoder") with { IsEncoder = true }, Decoder(name, widest, flag));

        Assert.Equal(!decodes, DeviceInfoHelper.ShouldUseLowResolutionVideo());
        Assert.Equal(decodes, CanPlayLocalVideo("2340"));
        Assert.True(CanPlayLocalVideo("unreadable"));
    }

    [Fact]
    public void Two_failures_in_a_row_of_a_wide_file_pin_the_device_until_the_next_version()
    {
        MediaFramework.Current = new Table(29);
        var wide = Path.Combine(stage.DataFolder, "2340");
        Files.Write(wide, "video");
        ReportPlaybackFailure(wide);
        ReportPlaybackSuccess(wide);
        Array.ForEach(["1920", "unreadable", wide], ReportPlaybackFailure);
        Assert.False(IsHighVariantBlocked);

        ReportPlaybackSuccess("1920");
        ReportPlaybackFailure(wide);
        Assert.True(DeviceInfoHelper.ShouldUseLowResolutionVideo());
        Assert.False(File.Exists(wide));

        Device.AppVersion = "next";
        Assert.False(IsHighVariantBlocked);
    }

    /// <summary>A file's name is its width.</summary>
    sealed class Table(int apiLevel, params MediaCodec[] codecs) : MediaFramework
    {
        public override int ApiLevel => apiLevel;

        public override IReadOnlyList<MediaCodec> ListCodecs() => codecs;

        public override IReadOnlyList<MediaTrack> ReadTracks(string path) =>
            [new(0, "audio/mp4a", 0, 0), new(1, "video/avc", int.Parse(Path.GetFileName(path)), 1080)];

        public override string? FindDecoder(MediaTrack track) => codecs.LastOrDefault()?.Name;
    }
}
