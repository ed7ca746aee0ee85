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
        var turns = model.Config<RurazirAzEdorConfigGameData>().Data.SelectPlayable(entry => MakeTurn(entry, model));
        if (turns is []) throw new InvalidDataException("There are no words for the coops.");
        dataConfig = new DataConfig(turns);
    }

    public override T GetData<T>(int turn) => Serve<T>(() => new InitData(dataConfig.ListTurn[turn].ListWordAnswer));

    public override int GetMaxTurn() => dataConfig.ListTurn.Count;

    static Turn MakeTurn(RurazirAzEdorData entry, GameModel model)
    {
        var words = model.Words(entry.WordIds, word => new WordAnswer(word.Text, word.FirstClip()))
            .DistinctBy(word => word.Text, WordComparer.ByText).ToList();
        return words.Count is >= 1 and <= 3
            ? new Turn(words)
            : throw new InvalidDataException("A turn takes one to three words.");
    }

    sealed record RurazirAzEdorConfigGameData([JsonProperty("data")] List<RurazirAzEdorData>? Data);

    sealed record RurazirAzEdorData([JsonProperty("question_data")] List<int>? WordIds);
}
