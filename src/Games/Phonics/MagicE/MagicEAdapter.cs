using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.MagicE;

/// <summary>Makes one turn of each pair of words.</summary>
public sealed class MagicEAdapter : LessonAdapter<Turn>
{
    /// <summary>The scene has one star more, for the e.</summary>
    const int MostLetters = 4;

    protected override IEnumerable<Turn> MakeTurns(GameModel model) =>
        model.Config<DataServer>().ListDataQuestion.SelectPlayable(entry => MakeTurn(entry, model));

    protected override T DataOf<T>(Turn turn) => Serve<T>(() => new IntroStateData(turn.WordQuestion, turn.WordAnswer));

    static Turn MakeTurn(DataQuestion entry, GameModel model)
    {
        var shortWord = model.Word(entry.WordIDLack);
        var longWord = model.Word(entry.WordIDEnough);
        if (shortWord.Text.Length > MostLetters) throw new InvalidDataException($"\"{shortWord.Text}\" has too many letters.");

        // Two letters with one sound, as in "shin", both say it.
        var phonics = (entry.ListIDPhonicLack ?? []).ConvertAll(id => Phonic.Of(model.Word(id)));
        var sounds = new WordSounds(shortWord.Text, phonics.ConvertAll(phonic => phonic.Text));
        var clips = shortWord.Text.Select((_, letter) =>
            phonics.Where((_, index) => sounds.PositionsOf(index).Contains(letter)).FirstOrDefault()?.Clip);
        return new Turn(
            new Word(shortWord.Text, shortWord.FirstClip(), [.. clips]), new Word(longWord.Text, longWord.FirstClip(), []));
    }

    sealed record DataServer([JsonProperty("data")] List<DataQuestion>? ListDataQuestion);

    sealed record DataQuestion(
        [JsonProperty("blending_f")] int WordIDEnough,
        [JsonProperty("blending_l")] int WordIDLack,
        [JsonProperty("phonic_l")] List<int>? ListIDPhonicLack);
}
