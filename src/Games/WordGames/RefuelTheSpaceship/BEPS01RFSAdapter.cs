using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

/// <summary>One turn: a sentence, and the clip of each of its words that has one.</summary>
public sealed record BEPS01RFSConversationData(TimedSentence Reading, List<AudioClip?> audioWords);

/// <summary>Leaves out a sentence without timed words. Of more than three, it plays three by chance.</summary>
public sealed class BEPS01RFSAdapter : LessonAdapter<BEPS01RFSConversationData>
{
    const int Stations = 3;

    protected override IEnumerable<BEPS01RFSConversationData> MakeTurns(GameModel model)
    {
        var turns = model.Config<DataServer>().ListDataTurnServer.SelectPlayable(entry => TurnOf(model, entry))
            .Where(turn => TubesToDrag(turn) > 0).ToList();
        return turns.Count > Stations ? Chance.Shuffled(turns).Take(Stations) : turns;
    }

    /// <summary>As a number it gives how many tubes the child must bring back.</summary>
    protected override T DataOf<T>(BEPS01RFSConversationData turn) => Serve<T>(() => turn, () => TubesToDrag(turn));

    /// <summary>More in a longer sentence, but never two with the same word.</summary>
    static int TubesToDrag(BEPS01RFSConversationData turn)
    {
        var words = turn.Reading.Words.Select(word => word.Word).ToList();
        DebugPivran.Log(() => $"count word in sentence{words.Count}");
        return Math.Min(
            words.Count switch { <= 4 => 1, <= 8 => 2, <= 11 => 3, _ => 4 },
            words.Where(word => word != "").Distinct(WordComparer.ByText).Count());
    }

    static BEPS01RFSConversationData TurnOf(GameModel model, DataTurnServer entry)
    {
        var reading = TimedSentence.Of(model.Word(entry.IDWordQuestion)).WithTimesInOrder();
        int[] candidates = [.. entry.ListWord ?? [], .. entry.ListJumpDown ?? []];
        var words = reading.Text.Split(' ').Select(token => model.WordWritten(token, candidates));
        return new(reading, [.. words.Select(ClipOf)]);
    }

    static AudioClip? ClipOf(GameWord? word)
    {
        var clip = word?.ListAudio.FirstOrDefault()?.AudioClip;
        if (word is null) DebugPivran.Log(() => "Not find Audio  id Word == 0");
        else if (clip is null) DebugPivran.Log(() => "Not find Audio");
        return clip;
    }

    sealed record DataServer([JsonProperty("data")] List<DataTurnServer>? ListDataTurnServer);

    sealed record DataTurnServer(
        [JsonProperty("audio_nature")] int IDWordQuestion,
        [JsonProperty("words")] List<int>? ListWord,
        [JsonProperty("jump_down")] List<int>? ListJumpDown);
}
