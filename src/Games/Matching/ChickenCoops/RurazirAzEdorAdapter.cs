using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.RurazirAzEdor;

/// <summary>Makes one turn of each entry.</summary>
public sealed class RurazirAzEdorAdapter : Adapter
{
    DataConfig dataConfig;

    public override void SetData<T>(T data)
    {
        var model = ConvertToType<GameModel>(data);
        var entries = model.Config<RurazirAzEdorConfigGameData>().Data;
        if (entries is null or []) throw new InvalidDataException("There are no words for the coops.");
        dataConfig = new DataConfig(entries.ConvertAll(entry => MakeTurn(entry, model)));
    }

    public override T GetData<T>(int turn) => Serve<T>(() => new InitData(dataConfig.ListTurn[turn].ListWordAnswer));

    public override int GetMaxTurn() => dataConfig.ListTurn.Count;

    static Turn MakeTurn(RurazirAzEdorData entry, GameModel model)
    {
        if (entry.WordIds is not { Count: >= 1 and <= 3 }) throw new InvalidDataException("A turn takes one to three words.");
        var words = entry.WordIds.Select(model.Word).DistinctBy(word => word.Text, WordComparer.ByEar);
        return new Turn([.. words.Select(word => new WordAnswer(word.Text, word.FirstClip()))]);
    }

    sealed record RurazirAzEdorConfigGameData([JsonProperty("data")] List<RurazirAzEdorData>? Data);

    sealed record RurazirAzEdorData([JsonProperty("question_data")] List<int>? WordIds);
}
