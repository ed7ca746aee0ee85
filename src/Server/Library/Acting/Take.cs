namespace Pivran.Server;

/// <summary>A joint, and its pose in every frame.</summary>
sealed record JointTrack(Joint Joint, List<JointPose> Poses);

/// <summary>A joint that carries pictures, and the one that it shows in every frame.</summary>
sealed record PartTrack(int Joint, List<PartPicture?> Shown);

/// <summary>One look of a part as a file of the bundle, and where it lies in the set-up pose.</summary>
sealed record PartPicture(OutputFile File, Vector2 Pixels, Rect Area);

/// <summary>
/// The recording of a troupe, frame by frame, as one tree of joints in page units, y up. Joint 0 is the page itself.
/// </summary>
sealed class Take
{
    public const int FrameRate = 30;

    /// <summary>Pictures come in few sizes, so that the pages of a story share them.</summary>
    const float PixelsPerUnit = 1.2f, PixelStep = 256;

    readonly Performer[] performers;
    readonly Dictionary<(Performer, Attachment), PartPicture> pictures = [];
    readonly List<Rect?> bounds = [];

    public Take(IEnumerable<Performer> troupe)
    {
        performers = [.. troupe];
        foreach (var performer in performers)
        {
            var place = Joints.Count;
            Joints.Add(new(new Joint($"{place}.place", 0, performer.Pivot), []));
            Joints.AddRange(performer.Puppet.Joints.Select(joint =>
                new JointTrack(new Joint($"{place}.{Files.Slug(joint.Name)}", place + 1 + joint.Parent, joint.Pivot), [])));
            Parts.AddRange(performer.Puppet.DrawOrder.Select(joint => new PartTrack(place + 1 + joint, [])));
        }
    }

    public List<JointTrack> Joints { get; } = [new(new Joint("page", -1, Vector2.Zero), [])];

    /// <summary>From back to front.</summary>
    public List<PartTrack> Parts { get; } = [];

    public int FrameCount => bounds.Count;

    /// <summary>Around all that is ever seen.</summary>
    public Rect Bounds => Around(bounds.OfType<Rect>()) ?? default;

    public IEnumerable<PartPicture> Pictures => Parts.SelectMany(part => part.Shown).OfType<PartPicture>().Distinct();

    /// <summary>Around an actor as it stands now; none while it is unseen.</summary>
    public static Rect? BoundsOf(Performer performer) => Around(
        from joint in performer.Puppet.DrawOrder
        let part = performer.Puppet.PartOf(joint)
        where part != null
        select part.Area.Transformed(performer.Puppet.MatrixOf(joint) * performer.Placement.ToMatrix(performer.Pivot)));

    /// <summary>The frames that straight lines must join to stay within a tolerance of all the others.</summary>
    public static List<int> KeyFrames(IReadOnlyList<Vector2> values, float tolerance)
    {
        if (values.All(value => Vector2.Distance(value, values[0]) <= tolerance))
            return [0];

        List<int> keys = [0];
        for (var end = 2; end < values.Count; end++)
        {
            var start = keys[^1];
            Vector2 OnLine(int frame) => Vector2.Lerp(values[start], values[end], (float)(frame - start) / (end - start));
            if (Enumerable.Range(start, end - start).Any(frame => Vector2.Distance(values[frame], OnLine(frame)) > tolerance))
                keys.Add(end - 1);
        }
        return [.. keys, values.Count - 1];
    }

    public void RecordFrame()
    {
        var poses = performers.SelectMany(performer =>
            Enumerable.Range(0, performer.Puppet.Joints.Count).Select(performer.Puppet.PoseOf).Prepend(performer.Placement));
        foreach (var (track, pose) in Joints.Zip(poses.Prepend(new JointPose(Vector2.Zero, 0, Vector2.One))))
        {
            // A somersault must not spin back where its angle wraps round.
            var before = track.Poses is [.., var last] ? last.Turn : 0;
            track.Poses.Add(pose with { Turn = before + MathF.IEEERemainder(pose.Turn - before, 360) });
        }

        var shown = performers.SelectMany(performer => performer.Puppet.DrawOrder.Select(joint => PictureOf(performer, joint)));
        foreach (var (track, picture) in Parts.Zip(shown))
            track.Shown.Add(picture);
        bounds.Add(Around(performers.Select(BoundsOf).OfType<Rect>()));
    }

    /// <summary>A joint's opacity in a frame, with that of its parents.</summary>
    public float AlphaOf(int joint, int frame) =>
        joint < 0 ? 1 : Joints[joint].Poses[frame].Alpha * AlphaOf(Joints[joint].Joint.Parent, frame);

    static Rect? Around(IEnumerable<Rect> boxes) => boxes.Aggregate((Rect?)null, (all, box) =>
        Rect.Between(Vector2.Min(all?.Min ?? box.Min, box.Min), Vector2.Max(all?.Max ?? box.Max, box.Max)));

    PartPicture? PictureOf(Performer performer, int joint)
    {
        if (performer.Puppet.PartOf(joint) is not { } part)
            return null;
        if (pictures.TryGetValue((performer, part), out var known))
            return known;

        var side = MathF.Ceiling(performer.FirstSize * PixelsPerUnit / PixelStep) * PixelStep;
        var pixels = Vector2.Max(Vector2.One, Vector2.Round(part.Area.Size * side / performer.LongestSide));
        var name = Files.Slug($"{performer.Actor.Figure.Name} {part.Sprite.Name} {side}");
        return pictures[(performer, part)] = new(new OutputFile($"{name}.png", [], () =>
        {
            var picture = part.Sprite.Texture.Scaled((int)pixels.X, (int)pixels.Y);
            var png = picture.EncodePng();
            picture.Destroy();
            return png;
        }), pixels, part.Area);
    }
}
