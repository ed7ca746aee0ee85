using Pivran.Model.Game.Play;
using Pivran.XQ5;

namespace Pivran.Game.BEGV05Card;

public sealed record BEGV05WordData(int WordId, Sprite? ImageContent, string TextContent, AudioClip? AudioContent)
{
    /// <summary>Two cards of this name are a pair.</summary>
    public string CardName => ImageContent?.Name is { Length: > 0 } picture ? picture : $"{WordId}";
}

public sealed record BEGV05TurnData(List<BEGV05WordData> Words);

public sealed record BEGV05InitStateData(List<BEGV05WordData> Words);

public sealed record BEGV05IntroStateData(List<BEGV05WordData> Words);

/// <summary>Draws at most five words by chance from the last entry of the configuration.</summary>
public sealed class BEGV05Adapter : Adapter
{
    const int FewestPairs = 2, MostPairs = 5;

    BEGV05TurnData turnData = new([]);

    public override void SetData<T>(T data)
    {
        var model = ConvertToType<GameModel>(data);
        var lists = (model.Config<QuestionLists>().Data ?? [])
            .Select(entry => entry.QuestionData.SelectPlayable(id => Read(id, model.Word(id))));
        var words = lists.LastOrDefault(list => list.Count > 0) ?? [];
        turnData = new([.. Chance.Shuffled(words.DistinctBy(word => word.TextContent, WordComparer.ByText)).Take(MostPairs)]);
        if (GetMaxTurn() < FewestPairs) throw new InvalidDataException("Pairs need at least two words.");
    }

    public override T GetData<T>(int turn) =>
        Serve<T>(() => new BEGV05InitStateData(turnData.Words), () => new BEGV05IntroStateData(turnData.Words));

    public override int GetMaxTurn() => turnData.Words.Count;

    static BEGV05WordData Read(int id, GameWord word) => new(id, word.FirstPicture(), word.Text, word.FirstClip());
}
