using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.HowMany;

/// <summary>Every word of a group is counted in a turn of its own, among some of the group's other words.</summary>
public sealed class HowManyAdapter : LessonAdapter<Turn>
{
    const int CountFakeAnswersMax = 3, MinNumberRandom = 1, MaxNumberRandom = 9;

    [Scene] ConfigAudioNumber configAudioNumber;

    protected override IEnumerable<Turn> MakeTurns(GameModel model) =>
        from turns in model.Config<ListDataServer>().ListData.SelectPlayable(entry => TurnsOf(entry, model))
        from turn in turns
        select turn;

    protected override T DataOf<T>(Turn turn) => Serve<T>(() => new InitStateData(turn));

    List<Turn> TurnsOf(DataServer entry, GameModel model)
    {
        if (entry.ValueOfItemConfig is not { ConfigNumberIcon: { } kinds, ItemConfig: { } amount })
            throw new InvalidDataException("An entry does not say how many pictures it wants.");
        if (amount.Minimum < 1 || Math.Max(amount.Minimum, amount.Maximum) > configAudioNumber.ListAudioNumber.Count)
            throw new InvalidDataException($"Not every amount from {amount.Minimum} to {amount.Maximum} can be spoken.");
        return
        [
            .. from words in entry.ListAnswerServer ?? []
               let offered = words.ListAnswerID.SelectPlayable(id => Kind.Of(id, model.Word(id)))
               from counted in offered
               select MakeTurn(counted, offered, kinds, amount),
        ];
    }

    Turn MakeTurn(Kind counted, List<Kind> offered, Limits kinds, Limits amount)
    {
        // A word that is listed twice would put more pictures on the cloth than the right answer says.
        var others = WrongWords.Beside(counted.Name, offered, kind => kind.Name, count: kinds.Draw() - 1);
        var fruits = others.Prepend(counted).Select(kind => new Fruit(kind.Picture, amount.Draw(), kind.Clip, kind.Id)).ToList();
        var right = fruits[0].Quantity;
        var fakes = Chance.Shuffled(Enumerable.Range(MinNumberRandom, MaxNumberRandom).Except([right])).Take(CountFakeAnswersMax);
        return new Turn(counted.Name, counted.Clip, right, GetAudioNumber(right), fruits, [right, .. fakes]);
    }

    AudioClip GetAudioNumber(int number) => configAudioNumber.ListAudioNumber[number - 1];

    sealed record Kind(int Id, string Name, Sprite? Picture, AudioClip? Clip)
    {
        public static Kind Of(int id, GameWord word) => new(id, word.Text, word.FirstPicture(), word.FirstClip());
    }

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
