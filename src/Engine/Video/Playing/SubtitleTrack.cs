using System.Text.RegularExpressions;

namespace Pivran.Engine;

/// <summary>The subtitles of the film that a player has open.</summary>
public sealed partial class SubtitleTrack
{
    List<Cue> cues = [];

    /// <summary>The present cue, or empty. Cues that overlap stand one below the other.</summary>
    public string Text { get; private set; } = "";

    /// <summary>Replaces the cues. False if the text holds none; an empty text clears the track.</summary>
    public bool LoadSubtitlesSRT(string srt)
    {
        cues = [.. CuePattern().Matches(srt.ReplaceLineEndings("\n")).Select(match =>
            new Cue(Seconds(match, 0), Seconds(match, 1), StylePattern().Replace(match.Groups["text"].Value, "").Trim()))];
        return cues.Count > 0;
    }

    /// <summary>True if the text has changed.</summary>
    internal bool MoveTo(double time)
    {
        var before = Text;
        Text = "";
        foreach (var cue in cues)
            if (cue.Start <= time && time < cue.End) Text = Text == "" ? cue.Text : $"{Text}\n{cue.Text}";
        return Text != before;
    }

    static double Seconds(Match cue, int which)
    {
        double Part(string name) => double.Parse(cue.Groups[name].Captures[which].ValueSpan);
        return Part("h") * 3600 + Part("m") * 60 + Part("s") + Part("ms") / 1000;
    }

    // Two times with an arrow between them, then the lines up to a blank one or, where that is missing, the next cue.
    [GeneratedRegex(@"^[ \t]*(?:(?<h>[0-9]+):(?<m>[0-9]+):(?<s>[0-9]+)[,.](?<ms>[0-9]+)(?:[ \t]*-->[ \t]*|\b)){2}.*"
        + @"(?<text>(?:\n(?!(?:[0-9 \t]+\n)?[0-9:,. \t]+-->)[ \t]*\S.*)*)", RegexOptions.Multiline)]
    private static partial Regex CuePattern();

    // Such as <i> and {\an8}.
    [GeneratedRegex(@"</?(?:[biu]|font[^<>]*)>|\{\\[^{}]*\}", RegexOptions.IgnoreCase)]
    private static partial Regex StylePattern();

    readonly record struct Cue(double Start, double End, string Text);
}
