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
        if (entries.Any(entry => entry is not { question_data: not null, answer_w: not null }))
            throw new InvalidDataException("An entry lacks \"question_data\" or \"answer_w\".");

        int[] allAsked = [.. entries.SelectMany(entry => entry.question_data)];
        if (allAsked is []) throw new InvalidDataException("No word is asked.");
        var turns = from entry in entries from asked in entry.question_data select Turn(model, asked, entry, allAsked);
        gamePlayData = new([.. turns]);
    }

    public override T GetData<T>(int turn)
    {
        var current = gamePlayData.dataTurns[turn];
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

        var others = Array.FindAll(entry.answer_w, id => id != asked);
        if (others is []) others = Array.FindAll(allAsked, id => id != asked);
        if (others is []) throw new InvalidDataException($"There is no other word to swim beside \"{word.Text}\".");

        List<BERV01FTSFishData> fishes =
        [
            .. Enumerable.Repeat(new BERV01FTSFishData(asked, TextOf(word), clip, true), BERV01FTSHandleData.RightFishEachTurn),
            .. Enumerable.Range(0, WrongFishEachTurn).Select(place => WrongFish(model, others[place % others.Length])),
        ];
        fishes.Shuffle();
        return new(word.Type, clip, fishes);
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

    sealed record BERV01FTSData(int[] question_data, int[] answer_w);

    sealed record BERV01FTSGamePlayData(List<BERV01FTSDataTurn> dataTurns);

    sealed record BERV01FTSDataTurn(TypeWord TypeWord, AudioClip? audioMain, List<BERV01FTSFishData> listData);
}
