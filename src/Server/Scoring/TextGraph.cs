namespace Pivran.Server;

/// <summary>A phone of the text. Silences are nodes too, and belong to no word.</summary>
sealed class PhoneNode(byte phone, PhonePosition position, int? word)
{
    public byte Phone => phone;

    public PhonePosition Position => position;

    /// <summary>The number of its word in the text.</summary>
    public int? Word => word;

    public List<PhoneNode> Before { get; } = [];

    public List<PhoneNode> After { get; } = [];
}

/// <summary>A state of the model at one place in the text.</summary>
/// <param name="Before">The steps that can lead to this one, by their index.</param>
sealed record Step(PhoneNode Node, int State, int[] Before);

/// <summary>All the ways to say a text, as paths of steps: each word in any pronunciation, with or without pauses.</summary>
sealed class TextGraph
{
    readonly List<PhoneNode> nodes = [];

    public TextGraph(AcousticModel model, Pronunciation[][] words)
    {
        PhoneNode[] Pause(PhoneNode[] before) => [Add(new(model.Silence, PhonePosition.Anywhere, word: null), before)];

        var ends = Pause([]);
        foreach (var (word, ways) in words.Index())
        {
            PhoneNode[] wordEnds = [.. ways.Select(way => AddWord(word, Array.ConvertAll(way.Phones, model.Phone), ends))];
            ends = [.. wordEnds, .. Pause(wordEnds)];
        }
        AddSteps(model);
    }

    /// <summary>Every path begins at the first and ends at the last: in the silences around the text.</summary>
    public List<Step> Steps { get; } = [];

    /// <returns>The word's last phone.</returns>
    PhoneNode AddWord(int word, byte[] phones, PhoneNode[] before)
    {
        foreach (var (index, phone) in phones.Index())
        {
            var position = (IsFirst: index == 0, IsLast: index == phones.Length - 1) switch
            {
                (true, true) => PhonePosition.Alone,
                (true, false) => PhonePosition.First,
                (false, true) => PhonePosition.Last,
                (false, false) => PhonePosition.Inside,
            };
            before = [Add(new(phone, position, word), before)];
        }
        return before[0];
    }

    PhoneNode Add(PhoneNode node, PhoneNode[] before)
    {
        node.Before.AddRange(before);
        foreach (var earlier in before)
            earlier.After.Add(node);
        nodes.Add(node);
        return node;
    }

    /// <summary>A phone gets its three steps once for each pair of neighbours that it can have.</summary>
    void AddSteps(AcousticModel model)
    {
        var exits = nodes.ToDictionary(node => node, _ => new List<Exit>());
        foreach (var node in nodes)
        {
            foreach (var context in Contexts(node))
            {
                int[] before = [.. node.Before.Where(earlier => node.Word is null || earlier.Phone == context.Left)
                    .SelectMany(earlier => exits[earlier].Where(exit => earlier.Word is null || exit.NextPhone == node.Phone))
                    .Select(exit => exit.Step)];
                foreach (var state in model.States(context))
                {
                    Steps.Add(new(node, state, before));
                    before = [Steps.Count - 1];
                }
                exits[node].Add(new(Steps.Count - 1, context.Right));
            }
        }
    }

    /// <summary>A silence sounds the same whatever is next to it.</summary>
    static IEnumerable<PhoneInContext> Contexts(PhoneNode node) => node.Word is null
        ? [new(node.Phone, 0, 0, node.Position)]
        : (from left in node.Before
           from right in node.After
           select new PhoneInContext(node.Phone, left.Phone, right.Phone, node.Position)).Distinct();

    /// <summary>The last step of a phone, as it is said before another.</summary>
    readonly record struct Exit(int Step, byte NextPhone);
}
