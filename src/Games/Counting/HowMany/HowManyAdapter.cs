using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.HowMany;

/// <summary>Every word of a group is counted in a turn of its own, among some of the group's other words.</summary>
public sealed class HowManyAdapter : LessonAdapter<Turn>
{
    const int CountFakeAnswersMax = 3, MinNumberRandom = 1, MaxNumberRandom = 9;

    [Scene] ConfigAudioNumber configAudioNumber;

    protected override IEnumerable<Turn> MakeTurns(GameModel model) =>
        from entry in model.Config<ListDataServer>().ListData ?? []
        from words in entry.ListAnswerServer ?? []
        from counted in words.ListAnswerID ?? []
        select MakeTurn(counted, words.ListAnswerID!, entry.ValueOfItemConfig, model);

    protected override T DataOf<T>(Turn turn) => Serve<T>(() => new InitStateData(turn));

    Turn MakeTurn(int countedId, List<int> group, ValueOfItemConfig? option, GameModel model)
    {
        if (option is not { ConfigNumberIcon: { } kinds, ItemConfig: { } amount })
            throw new InvalidDataException("An entry does not say how many pictures it wants.");
        if (amount.Minimum < 1 || Math.Max(amount.Minimum, amount.Maximum) > configAudioNumber.ListAudioNumber.Count)
            throw new InvalidDataException($"Not every amount from {amount.Minimum} to {amount.Maximum} can be spoken.");

        // A word that is listed twice would put more pictures on the cloth than the right answer says.
        var others = Chance.Shuffled(group.Except([countedId])).Take(kinds.Draw() - 1);
        var fruits = others.Prepend(countedId)
            .Select(id => new Fruit(model.Word(id).FirstPicture(), amount.Draw(), model.Word(id).FirstClip(), id)).ToList();
        var right = fruits[0].Quantity;
        var fakes = Chance.Shuffled(Enumerable.Range(MinNumberRandom, MaxNumberRandom).Except([right])).Take(CountFakeAnswersMax);
        var name = model.Word(countedId).Text;
        return new Turn(name, fruits[0].AudioFruit, right, GetAudioNumber(right), fruits, [right, .. fakes]);
    }

    AudioClip GetAudioNumber(int number) => configAudioNumber.ListAudioNumber[number - 1];

    sealed record ListDataServer([JsonProperty("data")] List<DataServer>? ListData);

    sealed record DataServer(
        [JsonProperty("option")] ValueOfItemConfig? ValueOfItemConfig,
        [JsonProperty("data")] List<AnswerServer>? ListAnswerServer);

    sealed record ValueOfItemConfig(
        [JsonProperty("number_of_icon")] Limits? ConfigNumberIcon, [JsonProperty("value_of_each_kind")] Limits? ItemConfig);

    sealed record AnswerServer([JsonProperty("answers")] List<int>? ListAnswerID);

    sealed record Limits(int Minimum, int Maximum)
    {
        public int Draw() => Chance.Range(Minimum, Maximum + 1);
    }
}
