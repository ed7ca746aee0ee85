namespace Pivran.Server;

/// <summary>A value such as "cat at 500 420 size 260 flip": words that each take a fixed count of numbers.</summary>
sealed class Placing
{
    readonly Dictionary<string, float[]> given = [];

    public Placing(Outline line, IEnumerable<string> tokens, params (string Word, int Numbers)[] known)
    {
        var rest = new Queue<string>(tokens);
        while (rest.TryDequeue(out var word))
        {
            var index = Array.FindIndex(known, each => each.Word == word);
            if (index < 0)
                throw line.Unknown("option", word, known.Select(each => each.Word));

            given[word] = new float[known[index].Numbers];
            foreach (ref var number in given[word].AsSpan())
            {
                if (!rest.TryDequeue(out var text) || !float.TryParse(text, out number) || !float.IsFinite(number))
                    throw line.Mistake($"\"{word}\" takes {known[index].Numbers} number(s).");
                if (word == "size" && number <= 0)
                    throw line.Mistake("A size must be above 0.");
            }
        }
    }

    public static string[] Tokens(Outline line) => line.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public bool Has(string word) => given.ContainsKey(word);

    public float? Number(string word) => given.GetValueOrDefault(word)?[0];

    public float[]? Numbers(string word) => given.GetValueOrDefault(word);

    public Vector2? Point(string word) => Numbers(word) is { } pair ? new(pair) : null;
}
