using Pivran.Game.Helper;

/// <summary>
/// A word in its sounds: which of its letters each phonic covers. A phonic may come twice (b, a, n, a, n, a), or be split
/// around others (a_e in cake). Capitals sound like small letters.
/// </summary>
public sealed class WordSounds
{
    const char Split = '_';
    const int PauseMilliseconds = 100;

    readonly string word;
    readonly IReadOnlyList<string> phonics;
    readonly HashSet<int> claimed = [];
    readonly int[][] positions;

    public WordSounds(string word, IReadOnlyList<string> phonics)
    {
        this.word = word;
        this.phonics = phonics;
        positions = new int[phonics.Count][];

        // Whole phonics choose first, so that a split one takes the letters that are left.
        foreach (var (index, phonic) in phonics.Index().OrderBy(each => each.Item.Contains(Split)))
        {
            positions[index] = [.. phonic.Contains(Split) ? LocateSplit(phonic) : LocateWhole(phonic)];
            claimed.UnionWith(positions[index]);
        }
    }

    /// <summary>The places in the word of the letters of the phonic with that index, from left to right.</summary>
    public IReadOnlyList<int> PositionsOf(int phonic) => positions[phonic];

    /// <summary>Whether those letters are its own. Where the word spells a phonic otherwise, it has some all the same.</summary>
    public bool Spells(int phonic) => string.Concat(PositionsOf(phonic).Select(place => word[place]))
        .Equals(phonics[phonic].Replace($"{Split}", ""), StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// The phonics as they are written from left to right, a split one as its parts: c, a, k, e. The longest that fits comes
    /// first, and what the word lacks is left out.
    /// </summary>
    public List<string> Pieces()
    {
        var left = phonics.SelectMany(phonic => phonic.Split(Split)).OrderByDescending(piece => piece.Length).ToList();
        List<string> pieces = [];
        for (var place = 0; place < word.Length;)
        {
            var piece = left.Find(each => word.AsSpan(place).StartsWith(each, StringComparison.OrdinalIgnoreCase));
            place += piece?.Length ?? 1;
            if (piece is null) continue;
            pieces.Add(piece);
            left.Remove(piece);
        }

        return pieces;
    }

    /// <summary>The word as rich text, with the letters at those places in the colour.</summary>
    public string Highlight(IReadOnlyCollection<int> places, Color color) => string.Concat(word.Select((letter, place) =>
    {
        if (!places.Contains(place)) return $"{letter}";
        var opening = places.Contains(place - 1) ? "" : $"<color={color.ToString()[..7]}>";
        return opening + letter + (places.Contains(place + 1) ? "" : "</color>");
    }));

    /// <summary>Lights each phonic in the label while its clip sounds, and then the whole word with its own.</summary>
    public async Task Read(Text label, Color color, IReadOnlyList<AudioClip?> clips, AudioClip? whole, CancellationToken cancel)
    {
        foreach (var (places, clip) in positions.Zip(clips).Append(([.. Enumerable.Range(0, word.Length)], whole)))
        {
            label.Value = Highlight(places, color);
            await PlayAudioHelper.PlayAudio(clip, cancel);
            await Wait.Milliseconds(PauseMilliseconds, cancel);
            label.Value = word;
        }
    }

    /// <summary>A phonic that the word spells otherwise takes the first letters that are still free.</summary>
    IEnumerable<int> LocateWhole(string phonic) => Cover(
        phonic, Find(phonic, from: 0) ?? Enumerable.Range(0, word.Length + 1).First(place => !claimed.Contains(place)));

    IEnumerable<int> LocateSplit(string phonic)
    {
        if (phonic.Split(Split, StringSplitOptions.RemoveEmptyEntries) is not [var head, var tail, ..]) return [];
        var headAt = Find(head, from: 0);
        var tailAt = Find(tail, from: headAt + head.Length ?? 0);
        var isInOrder = tailAt >= headAt + head.Length;
        if (!isInOrder && Occurrences(head, 0).FirstOrDefault() is { } firstHead
            && Occurrences(tail, firstHead + head.Length).FirstOrDefault() is { } laterTail)
        {
            headAt = firstHead;
            tailAt = laterTail;
        }

        return Cover(head, headAt).Union(Cover(tail, tailAt)).Order();
    }

    /// <summary>The first unclaimed occurrence from there on; failing that, the first of all.</summary>
    int? Find(string letters, int from) =>
        Occurrences(letters, from).FirstOrDefault(start => !Cover(letters, start).Any(claimed.Contains))
        ?? Occurrences(letters, 0).FirstOrDefault();

    IEnumerable<int?> Occurrences(string letters, int from) =>
        Enumerable.Range(0, word.Length).Where(start =>
            start >= from && word.AsSpan(start).StartsWith(letters, StringComparison.OrdinalIgnoreCase)).Cast<int?>();

    IEnumerable<int> Cover(string letters, int? start) =>
        start is { } first ? Enumerable.Range(first, Math.Min(letters.Length, word.Length - first)) : [];
}
