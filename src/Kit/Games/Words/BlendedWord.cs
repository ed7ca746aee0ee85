using Newtonsoft.Json;
using Pivran.Model.Game.Play;

/// <summary>One sound of a word, as it is written: "sh", or "a_e" for one that is split around a letter.</summary>
public sealed record Phonic(string Text, AudioClip? Clip)
{
    public static Phonic Of(GameWord word) => new(word.Text, word.FirstClip());

    /// <summary>The groups of letters: one, or those on either side of each split.</summary>
    public string[] Parts => Text.Split('_', StringSplitOptions.RemoveEmptyEntries);
}

/// <summary>A word and the phonics that make it, in their order.</summary>
public sealed class BlendedWord
{
    readonly WordSounds sounds;

    public BlendedWord(GameModel model, int wordId, IEnumerable<int> phonicIds)
    {
        Word = model.Word(wordId);
        Phonics = [.. phonicIds.Select(model.Word).Select(Phonic.Of)];
        if (Phonics.Count == 0) throw new InvalidDataException($"\"{Text}\" has no phonics.");
        sounds = new(Text, Phonics.ConvertAll(phonic => phonic.Text));
    }

    public GameWord Word { get; }

    public List<Phonic> Phonics { get; }

    public string Text => Word.Text;

    /// <summary>Reads the configuration <c>{"data": [{"blending": word, "phonic": [sounds]}]}</c>.</summary>
    public static IEnumerable<BlendedWord> AllOf(GameModel model) =>
        model.Config<DataServer>().Data.SelectPlayable(item => new BlendedWord(model, item.Blending, item.Phonic));

    /// <summary>The places of that phonic's letters, whatever their case; none if the word does not spell it.</summary>
    public IReadOnlyList<int> LettersOf(int phonic) => sounds.Spells(phonic) ? sounds.PositionsOf(phonic) : [];

    sealed record DataServer([JsonProperty(Required = Required.Always)] List<BlendingItem> Data);

    sealed record BlendingItem(int Blending, [JsonProperty(Required = Required.Always)] List<int> Phonic);
}
