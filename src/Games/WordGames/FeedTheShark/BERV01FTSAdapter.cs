/*
 * Turns the game's model into a list of turns and serves each state the part of a turn it needs.
 * SetData must run before GetData and GetMaxTurn, which both read gamePlayData. An asked word
 * becomes a turn through Turn, which mixes fish data for that word with fish data for other words.
 * A missing model or a game without turns ends in InvalidDataException.
 */
using Pivran.Model.Game.Play;
using Pivran.Model.Word;

namespace Pivran.XQ5.BERV01FeedTheShark;

public sealed record BERV01FTSFishData(int wordId, string text, AudioClip? audio, bool isCorrect) : BERV01FTSPayload;

/// <summary>Makes a turn of ten fish for every word that is asked.</summary>
public sealed class BERV01FTSAdapter : Adapter
{
    const int WrongFishEachTurn = 7;

    BERV01FTSGamePlayData gamePlayData;

    public override void SetData<T>(T data)
    {
        var model = ConvertToType<GameModel?>(data) ?? throw new InvalidDataException("dataGameModel BERV01FeedTheShark == null");
        var entries = model.Config<BERV01FTSDataConversation>().data ?? [];
        int[] allAsked = [.. entries.SelectMany(entry => entry.question_data ?? [])];
        var turns = entries.SelectMany(entry => entry.question_data.SelectPlayable(id => Turn(model, id, entry, allAsked)));
        gamePlayData = new([.. turns]);
        if (GetMaxTurn() == 0) throw new InvalidDataException("No word is asked.");
    }

    public override T GetData<T>(int turn)
    {
        var current = gamePlayData.dataTurns[turn];
        // The type asked for picks the view: all ten fish, the spoken word, or one right fish.
        return Serve<T>(
            () => new BERV01FTSInitStateData(current.listData),
            () => new BERV01FTSIntroStateData(current.audioMain, current.TypeWord),
            () => current.listData.First(fish => fish.isCorrect));
    }

    public override int GetMaxTurn() => gamePlayData.dataTurns.Count;

    static BERV01FTSDataTurn Turn(GameModel model, int asked, BERV01FTSData entry, int[] allAsked)
    {
        var word = model.Word(asked);
        var clip = word.FirstClip();
        DebugPivran.Log(() => $"Type{word.Type}");

        var others = OthersAmong(entry.answer_w);
        // When answer_w yields nothing usable, the words asked anywhere in the game stand in; the
        // asked word itself drops out by its text.
        if (others is []) others = OthersAmong(allAsked);
        if (others is []) throw new InvalidDataException($"There is no other word to swim beside \"{word.Text}\".");

        // The three right entries are one shared record, and the wrong ones go round: with others
        // A, B and C the seven places hold A, B, C, A, B, C, A.
        List<BERV01FTSFishData> fishes =
        [
            .. Enumerable.Repeat(new BERV01FTSFishData(asked, TextOf(word), clip, true), BERV01FTSHandleData.RightFishEachTurn),
            .. Enumerable.Range(0, WrongFishEachTurn).Select(place => others[place % others.Count]),
        ];
        fishes.Shuffle();
        return new(word.Type, clip, fishes);

        // Compares texts and not ids, so a second entry with the asked word's text cannot swim as
        // a wrong fish.
        List<BERV01FTSFishData> OthersAmong(int[]? ids) => ids.SelectPlayable(id => WrongFish(model, id))
            .FindAll(fish => !WordComparer.ByText.Equals(fish.text, word.Text));
    }

    static BERV01FTSFishData WrongFish(GameModel model, int id)
    {
        var word = model.Word(id);
        var clip = word.ListAudio is [var first, ..] ? first.AudioClip : null;
        if (clip is null) DebugPivran.Log(() => "nullAudio");
        return new(id, TextOf(word), clip, false);
    }

    static string TextOf(GameWord word) => word.Text ?? throw new InvalidDataException($"The word {word.WordID} has no text.");

    sealed record BERV01FTSDataConversation(BERV01FTSData[]? data);

    sealed record BERV01FTSData(int[]? question_data, int[]? answer_w);

    sealed record BERV01FTSGamePlayData(List<BERV01FTSDataTurn> dataTurns);

    sealed record BERV01FTSDataTurn(TypeWord TypeWord, AudioClip? audioMain, List<BERV01FTSFishData> listData);
}
