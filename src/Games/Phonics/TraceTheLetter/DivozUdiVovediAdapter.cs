using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.DivozUdiVovedi;

/// <summary>A word that contains the letter.</summary>
public sealed record ExampleWord(string TextWord, AudioClip? AudioWord, Sprite? SpriteWord);

/// <summary>One turn.</summary>
public sealed record InitData(
    Camera? SceneCamera, AudioClip? AudioCTA, DictionaryLetter Letter, string TextChar, AudioClip? AudioChar, ExampleWord? Word);

/// <summary>Makes a turn of every letter that can be traced and, if its entry lists words, is in one of them.</summary>
public sealed class DivozUdiVovediAdapter : LessonAdapter<InitData>
{
    [Scene] TextAsset configLetter;

    protected override IEnumerable<InitData> MakeTurns(GameModel model)
    {
        var config = model.Config<DataServer>();
        var table = new ConfigLetter(configLetter.Text);
        var call = config.QuestionCTA?.ListIdQuestion is [not 0 and var id, ..] ? model.Word(id).FirstClip() : null;
        foreach (var entry in config.ListDataTurnServer ?? [])
        {
            var words = entry.ListIDWord is [not 0, ..] ids ? model.Words(ids, ExampleOf) : null;
            foreach (var (text, clip) in model.Words(entry.ListIdLetter, word => (word.Text ?? "", word.FirstClip())))
            {
                var word = words?.Find(each => each.TextWord.Contains(text, StringComparison.Ordinal));
                if (words is not null && word is null)
                {
                    DebugPivran.Log(() => "NOT FOUND WORD");
                }
                else if (GetIdChar(text, table) is { } figure)
                {
                    DebugPivran.Log(() => $"{text}{word?.TextWord}");
                    yield return new(model.SceneCamera, call, figure, text, clip, word);
                }
                else
                {
                    DebugPivran.LogError(() => $"There are no strokes for \"{text}\".");
                }
            }
        }
    }

    protected override T DataOf<T>(InitData turn) => Serve<T>(() => turn);

    static DictionaryLetter? GetIdChar(string text, ConfigLetter table)
    {
        var letter = table.Find(text);
        if (letter is not null) DebugPivran.Log(() => $"id{text}{letter.IDChar}");
        return letter;
    }

    static ExampleWord ExampleOf(GameWord word) => new(word.Text ?? "", word.FirstClip(), word.FirstPicture());

    sealed record DataServer(
        [JsonProperty("option")] Question? QuestionCTA, [JsonProperty("data")] List<DataTurnServer>? ListDataTurnServer);

    sealed record Question([JsonProperty("question")] List<int>? ListIdQuestion);

    sealed record DataTurnServer([JsonProperty("letter")] List<int>? ListIdLetter, [JsonProperty("word")] List<int>? ListIDWord);
}
