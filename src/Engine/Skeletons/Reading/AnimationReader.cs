/*
 * Turns the animation lines of a skeleton file into motions, look changes and events on the bones
 * of one SkeletonData. The library's text is parsed once and shared, but a ready movement is read
 * afresh for each use, because bone indexes and looks differ between skeletons. Use, and Define
 * for a 'like', find their model through Model, which prefers the skeleton's own animations; both
 * end in Add. Bones must exist before either is called, since names are resolved to indexes at
 * once.
 */
namespace Pivran.Engine;

/// <summary>Reads the animations of one skeleton, and fits the library's ready movements to the bones that it has.</summary>
sealed class AnimationReader(SkeletonData data)
{
    const string LibraryFile = "ready.movements";

    /// <summary>
    /// Each stored line has a reading position, so the shared lines are read only through Again(),
    /// which starts afresh on the same words.
    /// </summary>
    static readonly Lazy<Dictionary<string, SkeletonLine>> Library = new(() =>
    {
        using var reader = new StreamReader(typeof(AnimationReader).Assembly.GetManifestResourceStream(LibraryFile)!);
        return SkeletonLine.Split(LibraryFile, reader.ReadToEnd()).ToDictionary(line => NameOf(line.Again()));
    });

    public static IEnumerable<string> ReadyMovements => Library.Value.Keys;

    /// <summary><c>use idle jump anMung=happy</c></summary>
    public void Use(SkeletonLine line)
    {
        do
        {
            // Without '=' both ends of the array are the same word, so 'jump' keeps its name;
            // 'anMung=happy' stores a copy of happy as anMung.
            var names = line.Word("a movement").Split('=');
            Add(Copy(Model(line, names[^1]), names[0], null));
        }
        while (line.HasMore);
    }

    /// <summary><c>animation hop 0.8</c> or <c>animation hop like jump [0.8]</c>, and its indented lines.</summary>
    public void Define(SkeletonLine line) => Add(Read(line, line.Details, ready: false));

    /// <summary>The name under which a slot keeps one of its looks; null when it has no such look.</summary>
    public string? LookOf(string slot, string word) => word switch
    {
        "normal" => slot,
        "none" => "",
        _ => data.DefaultSkin.GetAttachment(slot, word) == null ? null : word,
    };

    public string RequireLook(SkeletonLine line, string slot, string word) =>
        LookOf(slot, word) ?? throw line.Unknown($"look of '{slot}' called", word, data.DefaultSkin.LooksOf(slot));

    /// <summary>
    /// Leaves the line just after the name. A library line starts at its keyword, while
    /// SkeletonReader has already stepped over that of a file's line, so the result of Takes is
    /// ignored.
    /// </summary>
    static string NameOf(SkeletonLine line)
    {
        line.Takes("animation");
        return line.Word("the animation's name");
    }

    /// <summary>
    /// Keys and events hold shares of the duration, so another duration stretches them: a key at
    /// 0.25 moves from 0.2 s of 0.8 to 0.4 s of 1.6.
    /// </summary>
    static SkeletonAnimation Copy(SkeletonAnimation model, string name, float? duration)
    {
        var copy = new SkeletonAnimation(name, duration ?? model.Duration) { Cuts = model.Cuts };
        copy.Motions.AddRange(model.Motions);
        copy.LookChanges.AddRange(model.LookChanges);
        copy.Events.AddRange(model.Events);
        return copy;
    }

    void Add(SkeletonAnimation animation)
    {
        data.AnimationList.RemoveAll(older => older.Name == animation.Name);
        data.AnimationList.Add(animation);
    }

    SkeletonAnimation Model(SkeletonLine line, string name) =>
        data.FindAnimation(name) ?? (Library.Value.TryGetValue(name, out var ready)
            ? Read(ready.Again(), ready.Details, ready: true)
            : throw line.Unknown("movement", name, ReadyMovements.Concat(data.Animations.Select(own => own.Name))));

    SkeletonAnimation Read(SkeletonLine head, List<SkeletonLine> details, bool ready)
    {
        var name = NameOf(head);
        var animation = head.Takes("like")
            ? Copy(Model(head, head.Word("a movement")), name, head.HasMore ? head.Seconds() : null)
            : new SkeletonAnimation(name, head.Seconds());
        head.End();

        // These lines come after the copy, so they override what 'like' brought in, and after the
        // duration, by which their times in seconds are divided.
        foreach (var line in details.Select(detail => detail.Again()))
            if (line.Takes("event"))
                ReadEvent(line, animation);
            else if (line.Takes("cut"))
                animation.Cuts = true;
            else
                ReadChange(line, animation, ready);
        return animation;
    }

    static void ReadEvent(SkeletonLine line, SkeletonAnimation animation)
    {
        var share = CurveReader.Share(line, line.Word("the event's time"), animation.Duration);
        var happening = new SkeletonEvent(line.Word("the event's name"), line.HasMore ? line.Word("a sound") : "");
        line.End();
        // Goes behind the events at the same or an earlier time, which keeps the list sorted: with
        // 0.2 and 0.5 there, 0.3 gets index 1.
        animation.Events.Insert(animation.Events.Count(earlier => earlier.Share <= share), new(share, happening));
    }

    /// <summary>A ready movement does without the bones and looks that this skeleton lacks.</summary>
    void ReadChange(SkeletonLine line, SkeletonAnimation animation, bool ready)
    {
        var names = line.Word("a bone").Split(',');
        var what = line.Word("what changes");
        var bones = names.Select(data.BoneIndex).ToList();
        if (!ready && bones.IndexOf(-1) is var unknown and >= 0)
            throw line.Unknown("bone", names[unknown], data.Bones.Select(bone => bone.Name));
        // Must follow the check above, which needs bones and names to have matching indexes.
        bones.RemoveAll(bone => bone < 0);

        if (what == "show")
        {
            var words = new List<string>();
            // The value of each key is the index of its word, and so of the entry in the looks
            // made for each bone below.
            var steps = CurveReader.ReadSteps(line, animation.Duration, word =>
            {
                words.Add(word);
                return words.Count - 1;
            });
            foreach (var bone in bones)
            {
                var slot = data.Bones[bone].Name;
                var looks = words.Select(word => ready ? LookOf(slot, word) ?? slot : RequireLook(line, slot, word));
                animation.LookChanges.RemoveAll(change => change.Bone == bone);
                animation.LookChanges.Add(new(bone, [.. looks], steps));
            }
            return;
        }

        var channel = line.OneOf<Channel>(what, "property");
        // A percentage of X or Y is taken of the frame's height: 50% of 300 is 150. Channels
        // before Scale in the enum rest at 0 and the others at 1, so the order of its members
        // matters.
        var whole = channel is Channel.X or Channel.Y ? data.Frame.Height : 1;
        var curve = CurveReader.Read(line, animation.Duration, rest: channel < Channel.Scale ? 0 : 1, whole);
        animation.Motions.RemoveAll(motion => motion.Channel == channel && bones.Contains(motion.Bone));
        animation.Motions.AddRange(bones.Select(bone => new Motion(bone, channel, curve)));
    }
}
