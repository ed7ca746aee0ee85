using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.XQ5.BEPS02FlyingOwls;

/// <summary>A word as the sentence writes it, punctuation included.</summary>
public sealed record WordData(string Text, AudioClip? AudioWord, bool IsJumpDown);

public sealed record Turn(Sprite? ImageQuestion, List<WordData> ListWord, TimedSentence Reading, AudioClip? AudioSlow);

/// <summary>Leaves out a sentence that is longer than the perch, and one in which no owl would fly off.</summary>
public sealed class BEPS02FlyingOwlsAdapter : LessonAdapter<Turn>
{
    const int MostWords = 10;

    protected override IEnumerable<Turn> MakeTurns(GameModel model) =>
        model.Config<DataServer>().ListData.SelectPlayable(entry => TurnOf(model, entry));

    protected override T DataOf<T>(Turn turn) => Serve<T>(
        () => turn,
        () => new BEPS02FlyingOwlsInitStateData(turn.ListWord, turn.ImageQuestion));

    static Turn TurnOf(GameModel model, DataWordServer entry)
    {
        var sentence = model.Word(entry.AudioNormalID);
        var tokens = sentence.Text.Split(' ');
        if (tokens.Length > MostWords)
        {
            DebugPivran.Log(() => " Count Word in Sentence > 10 word ");
            throw new InvalidDataException($"\"{sentence.Text}\" has more than {MostWords} words.");
        }

        var words = tokens.Select(token => WordOf(model, entry, token)).ToList();
        if (!words.Exists(word => word.IsJumpDown))
            throw new InvalidDataException($"\"{sentence.Text}\" has none of the words in \"jump_down\".");

        var slow = entry.AudioSlowID == 0 ? null : model.Word(entry.AudioSlowID).ListAudio.FirstOrDefault()?.AudioClip;
        return new(sentence.FirstPicture(), words, TimedSentence.Of(sentence).WithTimesInOrder(), slow);
    }

    /// <summary>Of "The" and "the", each can stand in a list of its own.</summary>
    static WordData WordOf(GameModel model, DataWordServer entry, string token)
    {
        var jumpers = entry.ListWordIDJumpDown ?? [];
        var word = model.WordWritten(token, [.. jumpers, .. entry.ListWordID ?? []]);
        return new(token, word?.ListAudio.FirstOrDefault()?.AudioClip, IsJumpDown: word is not null && jumpers.Contains(word.WordID));
    }

    sealed record DataServer([JsonProperty("data")] List<DataWordServer>? ListData);

    sealed record DataWordServer(
        [JsonProperty("words")] List<int>? ListWordID,
        [JsonProperty("jump_down")] List<int>? ListWordIDJumpDown,
        [JsonProperty("audio_nature")] int AudioNormalID,
        [JsonProperty("audio_slow")] int AudioSlowID);
}
