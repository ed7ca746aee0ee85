using System.Text;

namespace Pivran.Server;

/// <summary>A character or a picture, as a skeleton that is read only if a page with it has changed.</summary>
sealed record Figure(string Name, bool IsCharacter, byte[] Hash, Lazy<SkeletonData> Data)
{
    /// <param name="movement">One, or several such as "walk+carry".</param>
    public SkeletonAnimation[] MovementsOf(string movement, Outline line) =>
    [
        .. movement.Split('+').Select(name => Data.Value.FindAnimation(name)
            ?? throw line.Unknown("movement", name, Data.Value.Animations.Select(each => each.Name))),
    ];
}

/// <param name="Start">Where it stands when the page opens, and how it waits.</param>
/// <param name="Touch">What a touch on it says.</param>
sealed record Actor(string Name, Figure Figure, Direction Start, Outline? Touch)
{
    /// <summary>It is not there when the page opens. Acting again at a touch, it would be gone for a while.</summary>
    public bool ComesLater => Start.Movement == Performer.Unseen;
}

/// <summary>Directions that begin together. The next act begins when all of them have ended.</summary>
sealed record Act(Direction[] Directions, OutputFile? Sound);

/// <summary>A sentence, and what is acted with it.</summary>
sealed record Passage(Voice Voice, Act[] Acts);

/// <summary>
/// Actors that become one clip or one skeleton, from back to front. The lead is the first that can be touched, if possible one
/// that is there from the beginning.
/// </summary>
sealed record Troupe(Actor Lead, Actor[] Members);

/// <summary>The "actor" and "act" lines of one page, read and checked.</summary>
sealed class Screenplay
{
    readonly List<byte[]> inputs = [CodeVersion.Acting];

    public Screenplay(Outline page, PictureLibrary library, VoiceLibrary voices)
    {
        Camera = Camera.Read(page, StoryBundle.PageSize);
        inputs.Add(Encoding.UTF8.GetBytes($"{Camera}"));
        Actors = [.. page.TryAll("actor", line => ReadActor(line, library))];
        Passages = [.. page.All("say").Select(line => ReadPassage(line, library, voices))];
        foreach (var actor in Actors.GroupBy(actor => actor.Name).SelectMany(same => same.Skip(1)))
            actor.Start.Line.Report(
                actor.Start.Line.Mistake("Two actors have this name. Indent a line \"name: ...\" below one."));

        // After a mistake in an actor's line its name may be missing here.
        if (page.All("actor").TrueForAll(actor => actor.IsRight))
            FindActors();
        if (!page.IsRight)
            FindMovements();
        page.EnsureRight();

        if (!Array.Exists(Actors, actor => actor.Touch != null))
            throw page.Mistake("A page of this kind needs an \"actor\" with a \"touch\".");

        Troupes = FormTroupes();
    }

    public Camera Camera { get; }

    /// <summary>From back to front.</summary>
    public Actor[] Actors { get; }

    public Passage[] Passages { get; }

    /// <summary>From back to front.</summary>
    public Troupe[] Troupes { get; }

    /// <summary>The troupe that acts first. It carries the page's sounds, and in a skeleton calls up the sentences.</summary>
    public Troupe Driver => Array.Find(Troupes, troupe => troupe.Members.Contains(FirstToAct))!;

    public IEnumerable<Act> Acts => Passages.SelectMany(passage => passage.Acts);

    /// <summary>All that the performance depends on.</summary>
    public IReadOnlyList<byte[]> Inputs => inputs;

    /// <summary>Where the actors begin, and what they are told then.</summary>
    IEnumerable<(Actor? Actor, Direction Direction)> Directions => Actors.Select(actor => ((Actor?)actor, actor.Start))
        .Concat(Acts.SelectMany(act => act.Directions).Select(each => (Array.Find(Actors, actor => actor.Name == each.Who), each)));

    Actor FirstToAct => Acts.FirstOrDefault()?.Directions[0] is { } first ? Find(first.Who, first.Line) : Actors[0];

    public Actor Find(string name, Outline line) =>
        Array.Find(Actors, actor => actor.Name == name) ?? throw line.Unknown("actor", name, Actors.Select(actor => actor.Name));

    /// <summary>
    /// Finds all misspelt movements. That takes the skeletons, so it is only for a page that is acted anew, or has other mistakes.
    /// </summary>
    public void FindMovements()
    {
        foreach (var (actor, direction) in Directions)
        {
            foreach (var movement in new[] { direction.Movement, direction.NextRest }.OfType<string>())
                direction.Line.Try(line => actor?.Figure.MovementsOf(movement, line));
        }
    }

    void FindActors()
    {
        foreach (var (actor, direction) in Directions)
        {
            if (actor == null)
                direction.Line.Try(line => Find(direction.Who, line));
            if (direction.Holder is { } holder)
                direction.Line.Try(line => Find(holder, line));
        }
    }

    static Actor LeadOf(Actor[] members) => members.Where(actor => actor.Touch != null).MinBy(actor => actor.ComesLater)!;

    Actor ReadActor(Outline line, PictureLibrary library)
    {
        var start = new Direction(line, line.Value);
        if (start.Goal is null || start.Placing.Number("size") is null)
            throw line.Mistake("An actor reads like \"zur at 500 520 size 400\".");

        var actor = new Actor(
            line.Optional("name")?.Value ?? start.Who, library.OpenFigure(start.Who, line), start, line.Optional("touch"));
        inputs.AddRange([Encoding.UTF8.GetBytes($"{line.Value} {actor.Name} {actor.Touch?.Value}"), actor.Figure.Hash]);
        return actor;
    }

    Passage ReadPassage(Outline sentence, PictureLibrary library, VoiceLibrary voices)
    {
        var voice = voices.Of(sentence.Value, sentence);
        inputs.Add(voice.Bytes);
        return new(voice, [.. sentence.TryAll("act", line => ReadAct(line, library))]);
    }

    Act ReadAct(Outline line, PictureLibrary library)
    {
        var sound = line.Optional("sound") is { } name ? library.OpenSound(name) : null;
        inputs.AddRange([Encoding.UTF8.GetBytes(line.Value), .. sound?.Inputs ?? []]);
        return new([.. line.Value.Split(';').Select(text => new Direction(line, text))], sound);
    }

    /// <summary>What is carried goes with its carrier, and what nobody can touch goes with the first actor that can.</summary>
    Troupe[] FormTroupes()
    {
        var groups = Actors.Select(actor => new List<Actor> { actor }).ToList();
        void Join(Actor one, Actor other)
        {
            var kept = groups.Find(group => group.Contains(one))!;
            var dissolved = groups.Find(group => group.Contains(other))!;
            if (kept == dissolved)
                return;
            kept.AddRange(dissolved);
            groups.Remove(dissolved);
        }

        foreach (var (actor, direction) in Directions)
        {
            if (direction.Holder is { } holder)
                Join(Find(holder, direction.Line), actor!);
        }

        var host = FirstToAct.Touch != null ? FirstToAct : Actors.First(actor => actor.Touch != null);
        foreach (var mute in groups.FindAll(group => group.TrueForAll(actor => actor.Touch == null)))
            Join(host, mute[0]);
        return
        [
            .. groups.Select(group => Array.FindAll(Actors, group.Contains))
                .Select(members => new Troupe(LeadOf(members), members))
                .OrderBy(troupe => Array.IndexOf(Actors, troupe.Lead)),
        ];
    }
}
