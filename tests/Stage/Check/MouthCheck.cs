using System.Text.RegularExpressions;

namespace Pivran.Testing;

/// <summary>
/// Watches games that are being played: while a character is heard and in view, his mouth must move, and must not laugh where his
/// body is sad. The lines of characters are those to which their list (voices.txt) gives a voice or a pitch; all others are the
/// narrator's.
/// </summary>
public sealed partial class MouthCheck : IDisposable
{
    /// <summary>In seconds. For a shorter cry, an open mouth is enough.</summary>
    const double LongestStill = 0.7;

    static readonly Lazy<HashSet<string>> CharacterLines = new(() =>
    [
        .. from path in Stage.Sources.Index.Paths
           where path.EndsWith("/voices.txt")
           from row in Stage.Sources.OpenFile(path).Text.Split('\n')
           let line = CharacterLine().Match(row)
           where line.Success
           select new AssetFile(Stage.Sources, path.Replace("voices.txt", line.Groups["name"].Value), []).ClipName,
    ]);

    readonly HashSet<string> faults = [];
    readonly Stage stage;

    AudioClip? line;
    List<string> looks = [];
    double heard, still;

    public MouthCheck(Stage stage)
    {
        this.stage = stage;
        stage.Stepped += Watch;
    }

    public void Dispose() => stage.Stepped -= Watch;

    public void ExpectNoFaults()
    {
        if (faults.Count > 0) Assert.Fail(string.Join('\n', faults));
    }

    [GeneratedRegex(@"^(?<name>[^\s:]+) [^:]*\b(voice|pitch)=")]
    private static partial Regex CharacterLine();

    void Watch()
    {
        var spoken = Mixer.Spoken is { } clip && CharacterLines.Value.Contains(clip.Name) ? clip : null;
        if (spoken != line) (line, heard, still) = (spoken, 0, 0);
        if (line is null || stage.Game.IsMissing()) return;

        var speakers = stage.Game.GetAllInChildren<Mouth>(includeInactive: true).FindAll(mouth => mouth.Says(line));
        var earlier = looks;
        looks = LooksInView(speakers);
        var isOutOfView = speakers.Count > 0 && looks.Count == 0;
        heard += Clock.Delta;
        still = isOutOfView || !looks.SequenceEqual(earlier) ? 0 : still + Clock.Delta;
        if (still > LongestStill) faults.Add($"In {stage.StateName}, no mouth moves from {heard - still:0.0} s of {line} on.");
        if (speakers.Exists(LaughsWithSadFace)) faults.Add($"In {stage.StateName}, a sad face laughs while it says {line}.");
    }

    /// <summary>Whether the body's own movement would show a sad mouth there.</summary>
    static bool LaughsWithSadFace(Mouth speaker)
    {
        var figure = speaker.Owner.Require<SkeletonGraphic>();
        return figure.Skeleton.FindBone("mouth") is { Look: "open" } mouth && figure.State.GetCurrent(0) is { } body
            && body.Animation.LookChanges.Exists(change =>
                figure.Skeleton.Bones[change.Bone] == mouth && change.Looks[(int)change.Curve.At(body.Share)] == "sad");
    }

    static List<string> LooksInView(List<Mouth> speakers) =>
    [
        .. from speaker in speakers
           where speaker.Owner.ActiveInHierarchy
           let mouth = speaker.Owner.Require<SkeletonGraphic>().Skeleton.FindBone("mouth")
           where mouth is { Alpha: > 0 } && Screen.WorldRect.Contains(speaker.Owner.ToWorld(mouth.Position))
           select mouth.Look,
    ];
}
