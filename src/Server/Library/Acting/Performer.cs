namespace Pivran.Server;

/// <summary>An actor while its page is played through: it takes directions, and knows where it is. Page units, y up.</summary>
sealed class Performer
{
    public const string Unseen = "unseen";

    const float WalkingSpeed = 210, RunningSpeed = 460, FlightSeconds = 0.7f;

    readonly SkeletonData data;
    readonly Camera camera;
    string rest;
    Stance from, goal;
    float facing, arc, elapsed, duration;
    bool isActing;

    public Performer(Actor actor, Camera camera)
    {
        Actor = actor;
        this.camera = camera;
        data = actor.Figure.Data.Value;
        Puppet = new Puppet(data);
        rest = actor.Start.Movement ?? (actor.Figure.IsCharacter ? "idle" : "still");
        facing = actor.Start.Placing.Has("flip") ? -1 : 1;
        Play(rest, actor.Start.Line);
    }

    public Actor Actor { get; }
    public Puppet Puppet { get; }
    public Performer? Holder { get; private set; }

    /// <summary>The middle of its picture, in the skeleton's units.</summary>
    public Vector2 Pivot => data.Frame.Center;

    /// <summary>What puts the skeleton on the page, as the camera sees it.</summary>
    public JointPose Placement
    {
        get
        {
            var place = FromBelow(camera.See(FromBelow(Now.Centre)));
            return InScene with { Offset = place - Pivot, Scale = InScene.Scale * camera.Zoom };
        }
    }

    /// <summary>Its size at the beginning, as the camera sees it.</summary>
    public float FirstSize => Actor.Start.Placing.Number("size")!.Value * camera.Zoom;

    public float LongestSide => Math.Max(data.Frame.Width, data.Frame.Height);

    Stance Now { get; set; }

    JointPose InScene => new(Now.Centre - Pivot, Now.Turn, new Vector2(facing, 1) * Now.Size / LongestSide);

    /// <summary>Takes its place when the page opens.</summary>
    public void Enter(Performer? holder)
    {
        Aim(Actor.Start, holder);
        from = goal;
    }

    /// <returns>How many seconds it will take.</returns>
    public float Begin(Direction direction, Performer? holder)
    {
        var placing = direction.Placing;
        Aim(direction, holder);
        var way = Holder is null ? goal.Centre - from.Centre : Vector2.Zero;
        if (placing.Has("left") || placing.Has("right"))
            facing = placing.Has("left") ? -1 : 1;
        else if (Actor.Figure.IsCharacter && Math.Abs(way.X) > 1)
            facing = Math.Sign(way.X);

        duration = placing.Number("in") ?? UsualSeconds(direction, way.Length());
        arc = placing.Number("arc") ?? 0;
        elapsed = 0;
        isActing = true;
        rest = direction.NextRest ?? rest;
        Actor.Figure.MovementsOf(rest, direction.Line);
        if (direction.Movement is { } movement)
            Play(movement, direction.Line, duration);
        return duration;
    }

    /// <summary>Begins its waiting movement anew; with a length, so that whole rounds of it fill that time.</summary>
    public void Rest(float? loopSeconds = null) => Play(rest, Actor.Start.Line, loopSeconds);

    /// <summary>After its holder has advanced.</summary>
    public void Advance(float seconds)
    {
        elapsed += seconds;
        if (isActing && elapsed >= duration)
        {
            isActing = false;
            Rest();
        }

        Puppet.Advance(seconds);

        // Feet and thrown things keep an even pace; all else starts and stops softly.
        var share = isActing ? elapsed / duration : 1;
        var eased = Actor.Figure.IsCharacter || arc != 0 ? share : share * share * (3 - 2 * share);
        var target = Holder?.Carry(goal) ?? goal;
        Now = new Stance(Vector2.Lerp(from.Centre, target.Centre, eased) + new Vector2(0, 4 * arc * share * (1 - share)),
            float.Lerp(from.Size, target.Size, eased), float.Lerp(from.Turn, target.Turn, eased));
    }

    void Aim(Direction direction, Performer? holder)
    {
        var placing = direction.Placing;
        from = Now;
        goal = goal with { Size = placing.Number("size") ?? goal.Size, Turn = -placing.Number("turn") ?? goal.Turn };
        if (direction.Goal is not { } point)
            return;

        for (var carrier = holder; carrier != null; carrier = carrier.Holder)
        {
            if (carrier == this)
                throw direction.Line.Mistake($"\"{Actor.Name}\" cannot carry itself, nor its carrier.");
        }
        Holder = holder;
        goal = goal with { Centre = holder is null ? FromBelow(point) : new Vector2(point.X, -point.Y) };
    }

    /// <summary>Turns a place that is measured from the top into one that is measured from the bottom, and back.</summary>
    static Vector2 FromBelow(Vector2 place) => place with { Y = StoryBundle.PageSize.Y - place.Y };

    /// <summary>Where something is that it carries at an offset from its centre. That bobs and leans with its body.</summary>
    Stance Carry(Stance offset)
    {
        var trunk = Puppet.Joints.Index().Last(joint => joint.Item.Name is "body" or "middle").Index;
        var body = Puppet.MatrixOf(trunk);
        var point = Vector2.Transform(Pivot + offset.Centre * LongestSide / Now.Size, body * InScene.ToMatrix(Pivot));
        var lean = float.RadiansToDegrees(MathF.Atan2(body.M12, body.M11));
        return offset with { Centre = point, Turn = offset.Turn + Now.Turn + lean * facing };
    }

    float UsualSeconds(Direction direction, float distance)
    {
        var movement = direction.Movement is { } name ? Actor.Figure.MovementsOf(name, direction.Line)[0] : null;
        if (distance > 1 && movement?.Name is "walk" or "run")
            return distance / (movement.Name == "run" ? RunningSpeed : WalkingSpeed);
        return (movement?.Duration ?? FlightSeconds) * (direction.Placing.Number("times") ?? 1);
    }

    void Play(string movement, Outline line, float? seconds = null)
    {
        var layers = Actor.Figure.MovementsOf(movement, line);
        for (var track = layers.Length; Puppet.State.GetCurrent(track) != null; track++)
            Puppet.State.SetEmptyAnimation(track, Puppet.State.DefaultMix);
        foreach (var (track, layer) in layers.Index())
        {
            var entry = Puppet.State.SetAnimation(track, layer.Name, loop: true)!;
            if (layer.Name == Unseen)
                entry.MixDuration = 0;
            if (seconds is not { } length)
                continue;

            // A movement that is done once must not wrap round to its beginning as it fades out.
            var rounds = MathF.Max(1, MathF.Round(length / layer.Duration));
            entry.TimeScale = rounds * layer.Duration / length;
            entry.Loop = rounds > 1 || !isActing;
        }
    }

    readonly record struct Stance(Vector2 Centre, float Size, float Turn);
}
