using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.NumberChallenge;

/// <summary>The last entry alone gives the row; the turns differ only in the place of the gap.</summary>
public sealed class NumberChallengeAdapter : Adapter
{
    const int MAX_TURN = 4;

    DataConfig dataConfig;

    public override void SetData<T>(T data)
    {
        var rows = ConvertToType<GameModel>(data).Config<ListDataServer>().ListData?.Select(entry => entry.QuestionServer);
        var row = rows?.OfType<QuestionServer>().LastOrDefault() ?? throw new InvalidDataException("There is no row of numbers.");
        dataConfig = new DataConfig(new Turn(row.Min, row.Step));
    }

    public override T GetData<T>(int turn) => Serve<T>(() => new InitStateData(dataConfig.Turn));

    public override int GetMaxTurn() => MAX_TURN;

    sealed record ListDataServer([JsonProperty("data")] List<DataServer>? ListData);

    sealed record DataServer([JsonProperty("option")] QuestionServer? QuestionServer);

    sealed record QuestionServer(int Step, int Min);
}
