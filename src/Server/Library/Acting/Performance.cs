namespace Pivran.Server;

/// <summary>A moment at which a sentence, by its number from 1, or a sound is due.</summary>
sealed record Cue(int Frame, int Sentence = 0, OutputFile? Sound = null);

/// <summary>Plays a screenplay through and records every troupe.</summary>
sealed class Performance
{
    const float Step = 1f / Take.FrameRate;

    /// <summary>In frames: for coming to rest, between two sentences, and one round of waiting.</summary>
    const int SettlingFrames = 12, BreathFrames = 10, IdleFrames = 108;

    readonly Screenplay screenplay;
    readonly Dictionary<Actor, Performer> performers;
    readonly Dictionary<Troupe, Take> whole;
    readonly Dictionary<Actor, int> busyUntil = [];
    readonly List<Cue> cues = [];

    /// <summary>Voices speak one after another: the frame from which on the next may speak.</summary>
    int voiceFreeAt;

    int frame;

    /// <param name="waitsForVoice">Whether the sentences are spoken during the acting, and not before it.</param>
    public Performance(Screenplay screenplay, bool waitsForVoice)
    {
        this.screenplay = screenplay;
        screenplay.FindMovements();
        performers = screenplay.Actors.ToDictionary(actor => actor, actor => new Performer(actor, screenplay.Camera));
        foreach (var (actor, performer) in performers)
            performer.Enter(HolderIn(actor.Start));
        whole = NewTakes();
        Advance(0);
        Record(whole);

        foreach (var (index, passage) in screenplay.Passages.Index())
        {
            cues.Add(new Cue(frame, index + 1));
            if (waitsForVoice)
                voiceFreeAt = frame + FramesOf(passage.Voice);
            foreach (var act in passage.Acts)
                Play(act);
            PlayUntil(voiceFreeAt);
        }

        // Begun anew, so that nobody is left standing in the middle of a blink.
        foreach (var performer in performers.Values)
            performer.Rest();
        PlayUntil(frame + SettlingFrames);
        FinalBounds = performers.ToDictionary(each => each.Key, each => Take.BoundsOf(each.Value));
    }

    /// <summary>In the order in which they are due.</summary>
    public IEnumerable<Cue> Cues => cues.OrderBy(cue => cue.Frame);

    /// <summary>Where the actors have ended up, y up.</summary>
    public Dictionary<Actor, Rect?> FinalBounds { get; }

    public Take TakeOf(Troupe troupe) => whole[troupe];

    /// <summary>The frames until the troupe has done its part. The driver's part lasts to the end.</summary>
    public int LengthOf(Troupe troupe) => troupe == screenplay.Driver
        ? frame + 1
        : troupe.Members.Max(busyUntil.GetValueOrDefault) + SettlingFrames + 1;

    /// <summary>One round of everybody's waiting, after the end. Its last frame is like its first.</summary>
    public Dictionary<Troupe, Take> RecordIdle()
    {
        foreach (var performer in performers.Values)
            performer.Rest(IdleFrames * Step);

        // The first round only lets the blending and the swinging settle.
        var takes = NewTakes();
        for (var passed = 1; passed <= 2 * IdleFrames; passed++)
        {
            Advance(Step);
            if (passed >= IdleFrames)
                Record(takes);
        }
        return takes;
    }

    static void Record(Dictionary<Troupe, Take> takes)
    {
        foreach (var take in takes.Values)
            take.RecordFrame();
    }

    static int Depth(Performer performer) => performer.Holder is { } holder ? Depth(holder) + 1 : 0;

    /// <summary>The frames that a voice takes, with a breath after it.</summary>
    static int FramesOf(Recording speech) => speech.Milliseconds * Take.FrameRate / 1000 + BreathFrames;

    static int Frames(float seconds) => (int)MathF.Ceiling(seconds * Take.FrameRate);

    Dictionary<Troupe, Take> NewTakes() =>
        screenplay.Troupes.ToDictionary(troupe => troupe, troupe => new Take(troupe.Members.Select(actor => performers[actor])));

    Performer? HolderIn(Direction direction) =>
        direction.Holder is { } name ? performers[screenplay.Find(name, direction.Line)] : null;

    void Play(Act act)
    {
        if (act.Sound is { } sound)
            Play(sound);

        var start = frame;
        foreach (var direction in act.Directions.OrderBy(direction => direction.Placing.Number("after") ?? 0))
        {
            PlayUntil(start + Frames(direction.Placing.Number("after") ?? 0));
            var actor = screenplay.Find(direction.Who, direction.Line);
            busyUntil[actor] = frame + Frames(performers[actor].Begin(direction, HolderIn(direction)));
        }
        PlayUntil(busyUntil.Values.Max());
    }

    void Play(OutputFile sound)
    {
        if (Recording.Of(sound.Make()) is not { Words: not [] } speech)
        {
            cues.Add(new Cue(frame, Sound: sound));
            return;
        }

        var start = Math.Max(frame, voiceFreeAt);
        cues.Add(new Cue(start, Sound: sound));
        voiceFreeAt = start + FramesOf(speech);
    }

    void PlayUntil(int end)
    {
        for (; frame < end; frame++)
        {
            Advance(Step);
            Record(whole);
        }
    }

    void Advance(float seconds)
    {
        foreach (var performer in performers.Values.OrderBy(Depth))
            performer.Advance(seconds);
    }
}
