using System.Text.Json.Serialization;

namespace Pivran.Server;

/// <summary>Writes a take as the files of a frame-based clip: a Lottie animation, its template, and its sound.</summary>
static class ClipWriter
{
    /// <summary>
    /// The player's camera sees this many of a clip's units for each unit of its content size, and shows one of them as
    /// <see cref="PageUnitsPerClipUnit"/> of the page's: see AnimationPageView.
    /// </summary>
    const float ClipUnitsPerContentUnit = 2 * 829f / 1146;

    const float PageUnitsPerClipUnit = 2.07343f / ClipUnitsPerContentUnit * 768 / 1080;
    const int NullLayer = 3, ImageLayer = 2, SoundRate = 22050;

    /// <summary>The part of the page that the clip covers.</summary>
    public static Rect FrameOf(Take take) => take.Bounds.Grown(6).Intersection(new Rect(Vector2.Zero, StoryBundle.PageSize));

    /// <summary>The content size at which the player shows all of that frame, and no more.</summary>
    public static Vector2 ContentSizeOf(Rect frame) =>
        Vector2.Round(frame.Size / PageUnitsPerClipUnit / ClipUnitsPerContentUnit) + Vector2.One;

    public static string Template(string name) => $"""<FrameClip data="{name}.clip" size="0"/>""";

    /// <param name="length">How many of the take's frames count.</param>
    public static object Lottie(Take take, int length)
    {
        var frame = FrameOf(take);
        var size = Vector2.Round(frame.Size / PageUnitsPerClipUnit);
        var page = new JointPose(new Vector2(size.X, -size.Y) / 2 - frame.Center / PageUnitsPerClipUnit, 0,
            new Vector2(1 / PageUnitsPerClipUnit));
        var joints = take.Joints.Select((track, index) => JointLayer(index == 0 ? track with { Poses = [page] } : track, index));
        var images = take.Parts.SelectMany(part =>
            part.Shown.OfType<PartPicture>().Distinct().Select(picture => PictureLayer(take, part, picture)));
        return new
        {
            v = "5.7.0",
            fr = Take.FrameRate,
            ip = 0,
            op = length,
            w = size.X,
            h = size.Y,
            assets = take.Pictures.DistinctBy(picture => picture.File.Name).Select(picture =>
                new { id = picture.File.Name, p = picture.File.Name, w = picture.Pixels.X, h = picture.Pixels.Y }),
            layers = images.Reverse().Concat(joints).Select(layer => layer with { Op = length }),
        };
    }

    /// <summary>A clip has only one sound, which starts with it: so all are laid into one WAV file at their moments.</summary>
    public static byte[] SoundTrack(IEnumerable<Cue> cues)
    {
        List<float> mix = [];
        foreach (var cue in cues.Where(cue => cue.Sound != null))
        {
            var sound = AudioClip.Decode(cue.Sound!.Make(), cue.Sound.Name);
            var start = cue.Frame * SoundRate / Take.FrameRate;
            var length = (int)((long)sound.Frames * SoundRate / sound.Rate);
            mix.AddRange(new float[Math.Max(0, start + length - mix.Count)]);
            for (var i = 0; i < length; i++)
                mix[start + i] += sound.Samples[(long)i * sound.Rate / SoundRate * sound.Channels];
        }

        return
        [
            .. "RIFF"u8, .. BitConverter.GetBytes(36 + 2 * mix.Count), .. "WAVEfmt "u8, 16, 0, 0, 0, 1, 0, 1, 0,
            .. BitConverter.GetBytes(SoundRate), .. BitConverter.GetBytes(2 * SoundRate), 2, 0, 16, 0,
            .. "data"u8, .. BitConverter.GetBytes(2 * mix.Count),
            .. mix.SelectMany(sample => BitConverter.GetBytes((short)(Math.Clamp(sample, -1, 1) * short.MaxValue))),
        ];
    }

    static Layer JointLayer(JointTrack track, int index) => new(NullLayer, new
    {
        a = Curve([YDown(track.Joint.Pivot)]),
        p = Curve(track.Poses.ConvertAll(pose => YDown(track.Joint.Pivot + pose.Offset))),
        s = Curve(track.Poses.ConvertAll(pose => 100 * pose.Scale), tolerance: 0.15f),
        r = Curve(track.Poses.Select(pose => -pose.Turn)),
    })
    { Ind = index + 1, Parent = track.Joint.Parent + 1 };

    static Layer PictureLayer(Take take, PartTrack part, PartPicture picture) => new(ImageLayer, new
    {
        p = Curve([new Vector2(picture.Area.Left, -picture.Area.Top)]),
        s = Curve([100 * picture.Area.Size / picture.Pixels]),
        o = Curve(part.Shown.Select((shown, frame) => shown == picture ? 100 * take.AlphaOf(part.Joint, frame) : 0)),
    })
    { Parent = part.Joint + 1, RefId = picture.File.Name };

    static Vector2 YDown(Vector2 point) => new(point.X, -point.Y);

    static object Curve(IEnumerable<float> values) => Curve([.. values.Select(value => new Vector2(value, 0))], dimensions: 1);

    static object Curve(List<Vector2> values, float tolerance = 0.3f, int dimensions = 2)
    {
        double[] ValueAt(int frame) => [.. Enumerable.Range(0, dimensions).Select(axis => Math.Round(values[frame][axis], 2))];

        var keys = Take.KeyFrames(values, tolerance);
        return keys is [_]
            ? new { a = 0, k = (object)ValueAt(0) }
            : new { a = 1, k = (object)keys.Select(frame => new { t = frame, s = ValueAt(frame) }) };
    }

    /// <summary>Named as in Lottie: the type, the transform, the number by which children name it, the last frame.</summary>
    sealed record Layer(int Ty, object Ks)
    {
        public int? Ind { get; init; }
        public int Parent { get; init; }
        public int Ip { get; }
        public int Op { get; init; }

        [JsonPropertyName("refId")]
        public string? RefId { get; init; }
    }
}
