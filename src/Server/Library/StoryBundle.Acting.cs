using System.Text;
using SkiaSharp;

namespace Pivran.Server;

// The pages of the two animated kinds. They are played through only when the bundle is made anew.
sealed partial class StoryBundle
{
    /// <summary>An actor gets a tap before any still picture does.</summary>
    const int FirstActorOrder = 2000;

    const string Still = "layout", Animated = "animation";

    readonly List<Lazy<Staging>> stagings = [];

    /// <summary>The clips or skeletons with their pictures. Their names are known only once the pages have been played.</summary>
    public IEnumerable<OutputFile> DerivedFiles() =>
        Mistakes.InAll(stagings, staging => staging.Value).SelectMany(staging => staging.Files).DistinctBy(file => file.Name);

    static OutputFile TextFile(string name, string text) => OutputFile.Of(name, Encoding.UTF8.GetBytes(text));

    static string FileNameOf(Troupe troupe, int page) => $"page-{page}-{Files.Slug(troupe.Lead.Name)}";

    static SKRect FromTop(Rect box) => SKRect.Create(box.Left, PageSize.Y - box.Top, box.Width, box.Height);

    /// <param name="describe">Makes the page's file from all that can be touched on it.</param>
    OutputFile ActedPage(string name, Screenplay screenplay, int number, List<Thing> stills, Func<List<Thing>, object> describe)
    {
        var roles = screenplay.Troupes.ToDictionary(troupe => troupe, troupe => RolesIn(troupe, screenplay, number));
        var staging = new Lazy<Staging>(() => Kind == StoryInfo.Animation
            ? StageClips(screenplay, number, roles)
            : StageSkeletons(screenplay, number, roles));
        stagings.Add(staging);
        return new(name, [Json.Bytes(describe(stills)), .. screenplay.Inputs],
            () => Json.Bytes(describe([.. staging.Value.Things, .. stills])));
    }

    /// <summary>
    /// A clip belongs to one word, its lead's; a skeleton is shared by the words of all its actors. A lead that comes later has
    /// two words: the one that plays is only needed for the acting, and a touch says the other.
    /// </summary>
    List<Role> RolesIn(Troupe troupe, Screenplay screenplay, int page)
    {
        var name = FileNameOf(troupe, page);
        var sounds = troupe == screenplay.Driver ? screenplay.Acts.Select(act => act.Sound).OfType<OutputFile>().ToList() : [];
        var isClip = Kind == StoryInfo.Animation;
        var animation = isClip
            ? new WordAnimation(name, sounds is [] ? [] : [$"{name}.wav"])
            : new WordAnimation($"anim/{name}.skeleton", [.. sounds.Select(Add).Distinct()]);
        Role RoleOf(Actor actor, bool plays, bool isTouched = true) =>
            new(actor, WordFile(actor.Touch!.Value, actor.Touch, animation: plays ? animation : null), plays, isTouched);

        var roles = troupe.Members.Where(actor => actor.Touch != null)
            .Select(actor => RoleOf(actor, plays: !actor.ComesLater && (!isClip || actor == troupe.Lead))).ToList();
        if (troupe.Lead.ComesLater)
            roles.Add(RoleOf(troupe.Lead, plays: true, isTouched: false));
        return roles;
    }

    Staging StageClips(Screenplay screenplay, int page, Dictionary<Troupe, List<Role>> roles)
    {
        var performance = new Performance(screenplay, waitsForVoice: false);
        var staging = new Staging([], []);
        foreach (var troupe in screenplay.Troupes)
        {
            var name = FileNameOf(troupe, page);
            var take = performance.TakeOf(troupe);
            staging.Files.Add(TextFile($"animation/{name}.scene", ClipWriter.Template(name)));
            staging.Files.Add(OutputFile.Json($"animation/{name}.clip", ClipWriter.Lottie(take, performance.LengthOf(troupe))));
            staging.Files.AddRange(take.Pictures.Select(picture => picture.File));
            if (troupe == screenplay.Driver && performance.Cues.Any(cue => cue.Sound != null))
                staging.Files.Add(OutputFile.Of($"{name}.wav", ClipWriter.SoundTrack(performance.Cues)));

            var frame = ClipWriter.FrameOf(take);
            var size = ClipWriter.ContentSizeOf(frame);
            staging.Things.AddRange(ThingsOf(roles[troupe], screenplay, performance).Select(thing =>
                thing.Type == Animated ? thing with { Content = FromTop(new Rect(frame.Center - size / 2, size)) } : thing));
        }
        return staging;
    }

    Staging StageSkeletons(Screenplay screenplay, int page, Dictionary<Troupe, List<Role>> roles)
    {
        var performance = new Performance(screenplay, waitsForVoice: true);
        var idle = performance.RecordIdle();
        var staging = new Staging([], []);

        // The player draws a later skeleton behind the earlier ones.
        foreach (var troupe in screenplay.Troupes.Reverse())
        {
            var take = performance.TakeOf(troupe);
            staging.Files.Add(TextFile($"anim/{FileNameOf(troupe, page)}.skeleton", SkeletonWriter.Write(
                take, performance.LengthOf(troupe), idle[troupe], troupe == screenplay.Driver ? performance.Cues : [])));
            staging.Files.AddRange(take.Pictures.Concat(idle[troupe].Pictures).Select(picture => picture.File));
            staging.Things.AddRange(ThingsOf(roles[troupe], screenplay, performance));
        }
        return staging;
    }

    /// <summary>Taps are taken once the page has been acted, so an actor is touched where it ends up.</summary>
    static IEnumerable<Thing> ThingsOf(List<Role> roles, Screenplay screenplay, Performance performance) =>
        from role in roles
        let order = Array.IndexOf(screenplay.Actors, role.Actor)
        let box = InView(FromTop(performance.FinalBounds[role.Actor] ?? default), role.Actor.Touch!)
        select new Thing(role.WordId, role.IsTouched ? box : default, FirstActorOrder + order, StarOrder: -1 - order)
        {
            Type = role.Plays ? Animated : Still,
        };

    /// <param name="Plays">Whether its word plays its troupe's clip or skeleton.</param>
    sealed record Role(Actor Actor, int WordId, bool Plays, bool IsTouched);

    sealed record Staging(List<OutputFile> Files, List<Thing> Things);

    /// <summary>The clip or skeleton that a word plays, and the files of its sounds.</summary>
    sealed record WordAnimation(string Link, string[] Sounds);
}
