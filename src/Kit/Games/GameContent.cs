using System.Collections;
using Newtonsoft.Json;
using Pivran.Model.Game.Play;
using ErrorEventArgs = Newtonsoft.Json.Serialization.ErrorEventArgs;

/// <summary>How adapters read a model. Whatever is missing fails with a sentence that says what.</summary>
public static class GameContent
{
    static readonly JsonSerializerSettings Lenient = new() { Error = LeaveOutEntry };

    /// <summary>An entry of a list that cannot be read is left out.</summary>
    public static T Config<T>(this GameModel model)
    {
        DebugPivran.Log(() => $"{model.JsonConfig}");
        return JsonConvert.DeserializeObject<T>(model.JsonConfig ?? "", Lenient)
            ?? throw new InvalidDataException("The configuration is empty.");
    }

    /// <summary>
    /// What is made of each entry of a list. One that lacks something, such as a word or its picture, costs only itself: the log
    /// names it, and the game goes on with the others.
    /// </summary>
    public static List<TMade> SelectPlayable<TEntry, TMade>(this IEnumerable<TEntry>? entries, Func<TEntry, TMade> make)
    {
        List<TMade> made = [];
        foreach (var entry in entries ?? [])
        {
            try
            {
                made.Add(make(entry));
            }
            catch (InvalidDataException lack)
            {
                DebugPivran.LogError(() => $"An entry is left out: {lack.Message}");
            }
        }

        return made;
    }

    /// <summary>What is made of each of those words; one that is missing or lacks something is left out.</summary>
    public static List<TMade> Words<TMade>(this GameModel model, IEnumerable<int>? ids, Func<GameWord, TMade> make) =>
        ids.SelectPlayable(id => make(model.Word(id)));

    public static GameWord Word(this GameModel model, int id) =>
        model.DictionaryGameWord.GetValueOrDefault(id) ?? throw new InvalidDataException($"The word {id} is missing.");

    /// <summary>The one of those words with that text, preferably as it is written there. The id 0 is none.</summary>
    public static GameWord? WordWritten(this GameModel model, string text, IEnumerable<int> ids)
    {
        List<GameWord> words = [.. ids.Where(id => id != 0).Select(model.Word)];
        return words.Find(word => word.Text == text) ?? words.Find(word => WordComparer.ByText.Equals(word.Text, text));
    }

    public static Sprite? FirstPicture(this GameWord word) =>
        word.ListImage is [var first, ..] ? first.Sprite : throw new InvalidDataException($"\"{word.Text}\" has no picture.");

    public static AudioClip? FirstClip(this GameWord word) => word.ListAudio is [var first, ..]
        ? first.AudioClip
        : throw new InvalidDataException($"\"{word.Text}\" has no recording.");

    /// <summary>The reading at normal speed, which the word must have.</summary>
    public static AudioClip? NormalClip(this GameWord word) =>
        (word.Reading(voice: 65) ?? throw new InvalidDataException($"\"{word.Text}\" has no normal reading.")).AudioClip;

    /// <summary>Null for a word without a slow reading.</summary>
    public static AudioClip? SlowClip(this GameWord word) => word.Reading(voice: 60)?.AudioClip;

    static void LeaveOutEntry(object? sender, ErrorEventArgs error)
    {
        if (error.CurrentObject is not IList) return;
        var context = error.ErrorContext;
        DebugPivran.LogError(() => $"An entry is left out: {context.Error.Message}");
        context.Handled = true;
    }

    static GameAudio? Reading(this GameWord word, int voice) =>
        word.ListAudio.Find(audio => int.TryParse(audio.VoiceID, out var id) && id == voice);
}
