using Newtonsoft.Json;
using Pivran.Model.Game.Play;

/// <summary>How adapters read a model. Whatever is missing fails with a sentence that says what.</summary>
public static class GameContent
{
    public static T Config<T>(this GameModel model)
    {
        DebugPivran.Log(() => $"{model.JsonConfig}");
        return JsonConvert.DeserializeObject<T>(model.JsonConfig ?? "")
            ?? throw new InvalidDataException("The configuration is empty.");
    }

    public static GameWord Word(this GameModel model, int id) =>
        model.DictionaryGameWord.GetValueOrDefault(id) ?? throw new InvalidDataException($"The word {id} is missing.");

    /// <summary>The first of those words with exactly that text, capitals and punctuation included. The id 0 is none.</summary>
    public static GameWord? WordWritten(this GameModel model, string text, IEnumerable<int> ids) =>
        ids.Where(id => id != 0).Select(model.Word).FirstOrDefault(word => word.Text == text);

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

    static GameAudio? Reading(this GameWord word, int voice) =>
        word.ListAudio.Find(audio => int.TryParse(audio.VoiceID, out var id) && id == voice);
}
