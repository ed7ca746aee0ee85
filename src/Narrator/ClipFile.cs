using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Pivran.Narrator;

/// <summary>
/// The Ogg files of the library. Each carries in its own comments what it was made from (SOURCE) and the times of its words
/// (WORDS), so these cannot drift from the sound.
/// </summary>
static class ClipFile
{
    static readonly JsonSerializerOptions Readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>The text and options that the file was made from: empty if somebody has recorded it, null if there is none.</summary>
    public static string? SourceOf(string file)
    {
        if (!File.Exists(file))
            return null;

        // The program of somebody who records may write a SOURCE too, such as "Microphone".
        var source = Comment(file, "SOURCE");
        return source.Contains(" |") ? source : "";
    }

    /// <summary>[["word",start,end],...] in milliseconds; empty for another sound.</summary>
    public static string TimesIn(string file) => Comment(file, "WORDS");

    /// <summary>
    /// The same clip always gives the same bytes. Pages of 0.2 seconds (in microseconds) make two of every sound: one that fits into a
    /// single page is decoded too long or too short by ffmpeg.
    /// </summary>
    public static void Write(Line line, Clip clip)
    {
        using var encoder = Ffmpeg.Start(
        [
            "-f", "f32le", "-ar", Signal.Rate.ToString(CultureInfo.InvariantCulture), "-ac", "1", "-i", "pipe:0",
            "-c:a", "libvorbis", "-q:a", "1", "-fflags", "+bitexact", "-flags:a", "+bitexact",
            "-metadata", $"SOURCE={line.Source}", "-metadata", $"WORDS={TimesOf(clip)}",
            "-page_duration", "200000", "-f", "ogg", "pipe:1",
        ]);
        using var ogg = new MemoryStream();
        var reading = encoder.Output.CopyToAsync(ogg);
        try
        {
            encoder.Input.Write(MemoryMarshal.AsBytes(clip.Samples.AsSpan()));
        }
        finally
        {
            // If the encoder has failed, its own words say why.
            encoder.Finish();
        }
        reading.Wait();
        Files.Write(line.File, ogg.ToArray());
    }

    static string TimesOf(Clip clip) =>
        JsonSerializer.Serialize(clip.Words.Select(word => new object[] { word.Word, word.Start, word.End }), Readable);

    /// <summary>A comment is "NAME=text" after its length. (NVorbis would end the text at the next "=".)</summary>
    static string Comment(string file, string name)
    {
        var ogg = File.ReadAllBytes(file);
        var start = ogg.AsSpan().IndexOf(Encoding.ASCII.GetBytes($"{name}="));
        if (start < sizeof(int))
            return "";

        // In "DATASOURCE=text", other letters stand where the length should.
        var length = BitConverter.ToUInt32(ogg, start - sizeof(int));
        if (length > ogg.Length - start)
            return "";
        return Encoding.UTF8.GetString(ogg, start, (int)length)[(name.Length + 1)..];
    }
}
