using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

/// <summary>One turn: a sentence, and the clip of each of its words that has one.</summary>
public sealed record BEPS01RFSConversationData(TimedSentence Reading, List<AudioClip?> audioWords)
{
    /// <summary>More in a longer sentence, but never two with the same word.</summary>
    public int TubesToDrag => Math.Min(
        Reading.Words.Count switch { <= 4 => 1, <= 8 => 2, <= 11 => 3, _ => 4 },
        Reading.Words.Select(word => word.Word).Where(word => word != "").Distinct().Count());
}

/// <summary>Leaves out a sentence without timed words. Of more than three, it plays three by chance.</summary>
public sealed class BEPS01RFSAdapter : LessonAdapter<BEPS01RFSConversationData>
{
    const int Stations = 3;

    protected override IEnumerable<BEPS01RFSConversationData> MakeTurns(GameModel model)
    {
        var turns = (model.Config<DataServer>().ListDataTurnServer ?? []).Select(entry => TurnOf(model, entry))
            .Where(turn => turn.TubesToDrag > 0).ToList();
        return turns.Count > Stations ? Chance.Shuffled(turns).Take(Stations) : turns;
    }

    protected override T DataOf<T>(BEPS01RFSConversationData turn) => Serve<T>(() => turn);

    static BEPS01RFSConversationData TurnOf(GameModel model, DataTurnServer entry)
    {
        var reading = TimedSentence.Of(model.Word(entry.IDWordQuestion)).WithTimesInOrder();
        int[] candidates = [.. entry.ListWord ?? [], .. entry.ListJumpDown ?? []];
        var words = reading.Text.Split(' ').Select(token => model.WordWritten(token, candidates));
        return new(reading, [.. words.Select(word => word?.ListAudio.FirstOrDefault()?.AudioClip)]);
    }

    sealed record DataServer([JsonProperty("data")] List<DataTurnServer>? ListDataTurnServer);

    sealed record DataTurnServer(
        [JsonProperty("audio_nature")] int IDWordQuestion,
        [JsonProperty("words")] List<int>? ListWord,
        [JsonProperty("jump_down")] List<int>? ListJumpDown);
}
