namespace Pivran.Server;

/// <summary>What one actor is told: "zur/walk to 900 520 in 2". Places are measured from the page's top left.</summary>
sealed class Direction
{
    static readonly (string, int)[] Options =
    [
        ("at", 2), ("to", 2), ("size", 1), ("turn", 1), ("arc", 1), ("in", 1), ("times", 1), ("after", 1),
        ("flip", 0), ("left", 0), ("right", 0),
    ];

    public Direction(Outline line, string text)
    {
        Line = line;
        var tokens = text.Split(' ', StringSplitOptions.RemoveEmptyEntries).ToList();
        var subject = tokens.FirstOrDefault("").Split('/', 2);
        Who = subject[0];
        Movement = subject.ElementAtOrDefault(1);
        Holder = TakeWord(tokens, "on");
        NextRest = TakeWord(tokens, "then");
        Placing = new Placing(line, tokens.Skip(1), Options);
        if (Placing.Number("in") <= 0 || Placing.Number("times") <= 0 || Placing.Number("after") < 0)
            throw line.Mistake("\"in\", \"times\" and \"after\" take numbers above 0.");
    }

    public Outline Line { get; }
    public string Who { get; }

    /// <summary>One movement, or several that are laid over each other: "walk+carry".</summary>
    public string? Movement { get; }

    /// <summary>Who carries the actor from now on; "at" is then measured from that one's centre.</summary>
    public string? Holder { get; }

    /// <summary>The movement in which the actor waits afterwards.</summary>
    public string? NextRest { get; }

    public Placing Placing { get; }

    /// <summary>Where the actor goes: on the page, or on its holder.</summary>
    public Vector2? Goal => Placing.Point("to") ?? Placing.Point("at") ?? (Holder is null ? null : Vector2.Zero);

    string? TakeWord(List<string> tokens, string option)
    {
        var index = tokens.LastIndexOf(option);
        if (index < 1)
            return null;

        var word = tokens.ElementAtOrDefault(index + 1) ?? throw Line.Mistake($"\"{option}\" takes a name.");
        tokens.RemoveRange(index, 2);
        return word;
    }
}
