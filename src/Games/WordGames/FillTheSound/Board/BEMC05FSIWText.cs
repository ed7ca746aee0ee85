namespace Pivran.XQ5.BEMC05FillSoundInWord;

/// <summary>Letters in a box of their own width. As the whole word, it can be read sound by sound.</summary>
public sealed class BEMC05FSIWText : Component
{
    const float SilentSoundSeconds = 0.5f;

    static readonly Color Highlight = Color.Parse("#42A5F5");

    List<BEMC05FSIWPPhonic> listPhonic = [];
    List<int> listIndexCorrect = [];

    public Text Label => Owner.Require<Text>();

    /// <summary>Whether it has sounds to be read.</summary>
    public bool IsPhonic => listPhonic.Count > 0;

    /// <summary>For each sound, the places of its letters. A letter goes to the first sound that claims it.</summary>
    public static List<List<int>> GetIdListPhonic(string word, List<BEMC05FSIWPPhonic> phonics, List<int> missing)
    {
        List<List<int>> places = [];
        HashSet<int> listIndexDone = [];
        foreach (var (text, _, isCorrect) in phonics)
        {
            places.Add(isCorrect ? missing
                : text.Contains('_') ? [.. GetPhonicIndexes(word, text).Except(listIndexDone)]
                : GetPhonicIndexesContinuous(word, text, listIndexDone));
            listIndexDone.UnionWith(places[^1]);
        }

        return places;
    }

    public void InitData(string text)
    {
        Label.Value = text;
        Owner.Width = Label.PreferredWidth;
    }

    public void InitListPhonic(List<BEMC05FSIWPPhonic>? phonics, List<int> missing)
    {
        listPhonic = phonics ?? [];
        listIndexCorrect = missing;
    }

    public async Task PlaySyncTextPhonic(CancellationToken cancel)
    {
        var word = Label.Value;
        var listInd = GetIdListPhonic(word, listPhonic, listIndexCorrect);
        foreach (var (phonic, places) in listPhonic.Zip(listInd))
        {
            Label.Value = new WordSounds(word, []).Highlight(places, Highlight);
            await PlayPhonicAudio(phonic.audio, cancel);
            Label.Value = word;
        }
    }

    static Task PlayPhonicAudio(AudioClip? sound, CancellationToken cancel) =>
        sound is null ? Wait.Seconds(SilentSoundSeconds, cancel) : GameSounds.PlayOver(sound, cancel);

    /// <summary>Every occurrence of each part of a split sound, after the last of the part before it.</summary>
    static IEnumerable<int> GetPhonicIndexes(string word, string phonic)
    {
        var from = 0;
        foreach (var part in phonic.Split('_', StringSplitOptions.RemoveEmptyEntries))
        {
            while (word.IndexOf(part, from, StringComparison.OrdinalIgnoreCase) is >= 0 and var found)
            {
                foreach (var place in Enumerable.Range(found, part.Length)) yield return place;
                from = found + 1;
            }
        }
    }

    /// <summary>The first occurrence, in either case, of which no letter is claimed.</summary>
    static List<int> GetPhonicIndexesContinuous(string word, string phonic, HashSet<int> listIndexDone) =>
        Enumerable.Range(0, word.Length)
            .Where(start => word.AsSpan(start).StartsWith(phonic, StringComparison.OrdinalIgnoreCase))
            .Select(start => Enumerable.Range(start, phonic.Length).ToList())
            .FirstOrDefault(places => !listIndexDone.Overlaps(places), []);
}
