namespace Pivran.Manager.Video;

/// <summary>Tells a subtitle file from whatever else a server may have sent.</summary>
public static class SubtitleSrtCheck
{
    public static bool HasUsableCue(string? srt) => srt is not null && srt.Split('\n').Any(IsUsableTiming);

    /// <summary>Reads "00:01:02,500".</summary>
    public static bool TryParseTime(string? text, out double seconds)
    {
        seconds = 0;
        if (text?.Split(':', ',') is not [var h, var m, var s, var ms]
            || !int.TryParse(h, out var hours) || !int.TryParse(m, out var minutes)
            || !int.TryParse(s, out var whole) || !int.TryParse(ms, out var milliseconds))
            return false;

        seconds = (hours * 60L + minutes) * 60 + whole + milliseconds / 1000.0;
        return true;
    }

    /// <summary>A position may follow the end time, after a space.</summary>
    static bool IsUsableTiming(string line) =>
        line.Split("-->", 2, StringSplitOptions.TrimEntries) is [var from, var to]
        && TryParseTime(from, out var start) && TryParseTime(to.Split(' ')[0], out var end) && end > start;
}
