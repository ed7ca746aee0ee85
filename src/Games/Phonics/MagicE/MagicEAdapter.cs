using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.MagicE;

/// <summary>Makes one turn of each pair of words.</summary>
public sealed class MagicEAdapter : LessonAdapter<Turn>
{
    /// <summary>The scene has one star more, for the e.</summary>
    const int MostLetters = 4;

    protected override IEnumerable<Turn> MakeTurns(GameModel model) =>
        (model.Config<DataServer>().ListDataQuestion ?? []).Select(entry => MakeTurn(entry, model));

    protected override T DataOf<T>(Turn turn) => Serve<T>(() => new IntroStateData(turn.WordQuestion, turn.WordAnswer));

    static Turn MakeTurn(DataQuestion entry, GameModel model)
    {
        var shortWord = model.Word(entry.WordIDLack);
        var longWord = model.Word(entry.WordIDEnough);
        if (shortWord.Text.Length > MostLetters) throw new InvalidDataException($"\"{shortWord.Text}\" has too many letters.");

        var sounds = (entry.ListIDPhonicLack ?? []).ConvertAll(id => model.Word(id).FirstClip());
        return new Turn(
            new Word(shortWord.Text, shortWord.FirstClip(), sounds), new Word(longWord.Text, longWord.FirstClip(), []));
    }

    sealed record DataServer([JsonProperty("data")] List<DataQuestion>? ListDataQuestion);

    sealed record DataQuestion(
        [JsonProperty("blending_f")] int WordIDEnough,
        [JsonProperty("blending_l")] int WordIDLack,
        [JsonProperty("phonic_l")] List<int>? ListIDPhonicLack);
}
