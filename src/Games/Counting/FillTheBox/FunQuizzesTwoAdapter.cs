using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.FunQuizzesTwo;

/// <summary>A block whose question has a slot for a number gives one turn for each answer; any other block gives one.</summary>
public sealed class FunQuizzesTwoAdapter : LessonAdapter<Turn>
{
    const int INDEX_AMOUNT_IN_QUESTION = 1, INDEX_WORD_IN_QUESTION = 2, MAX_ANSWER_AMOUNT = 3;

    [Scene] SoundNumberConfig soundNumberConfig;

    protected override IEnumerable<Turn> MakeTurns(GameModel model) =>
        model.Config<ListDataServer>().ListData.SelectPlayable(block =>
            block.Option.QuestionData.Template.Exists(part => part.Is("optional"))
                ? NumberTurns(block, model)
                : [FixedTurn(block, model)]).SelectMany(turns => turns);

    protected override T DataOf<T>(Turn turn) => Serve<T>(
        () => new InitData(turn.Questions.Text, turn.ListAnswers),
        () => new IntroData(turn.Questions.AudioClipList),
        () => new GamePlayData(turn.Questions.Number, turn.Questions.AudioClipList));

    List<Turn> NumberTurns(DataServer block, GameModel model) =>
    [
        .. from grouped in block.Data
           let ids = grouped.Answers.Select(answer => answer.WordId)
           let shown = model.Words(ids, word => (Word: word, Picture: word.FirstPicture()))
           from asked in shown
           let answers = shown.ConvertAll(each => new Answer(each.Picture, AreEqual(each.Word, asked.Word)))
           select new Turn(NumberQuestion(block.Option, asked.Word, model), answers),
    ];

    Question NumberQuestion(Option option, GameWord word, GameModel model)
    {
        var amount = Chance.Range(option.NumberDragEachGroup.Minimum, option.NumberDragEachGroup.Maximum + 1);
        var number = soundNumberConfig.ListNumber.ElementAtOrDefault(amount)
            ?? throw new InvalidDataException($"The number {amount} cannot be said.");

        var clips = new List<AudioClip?>();
        foreach (var (place, part) in option.QuestionData.Template.Index())
        {
            if (part.Is("template")) clips.Add(model.Word(part.WordId).FirstClip());
            else if (place == INDEX_AMOUNT_IN_QUESTION) clips.Add(number.Audio);
            else if (place == INDEX_WORD_IN_QUESTION) clips.Add(word.FirstClip());
        }

        return new Question($"{number.Name} {word.Text}".ToLowerInvariant(), amount, clips);
    }

    /// <summary>The first answer of each group is right, and is kept even when the row is full.</summary>
    static Turn FixedTurn(DataServer block, GameModel model)
    {
        var offered = block.Data.SelectMany(group => group.Answers.Index()).SelectPlayable(answer =>
        {
            var word = model.Word(answer.Item.WordId);
            return (IsFirst: answer.Index == 0, Word: word, Picture: word.FirstPicture());
        });
        var rights = offered.FindAll(answer => answer.IsFirst);
        var answers = new List<Answer>();
        foreach (var (isFirst, word, picture) in offered)
        {
            if (isFirst || answers.Count < MAX_ANSWER_AMOUNT)
                answers.Add(new Answer(picture, rights.Exists(right => AreEqual(right.Word, word))));
        }

        if (rights is []) throw new InvalidDataException("A block has nothing to put into the box.");
        var parts = block.Option.QuestionData.Template;
        var text = string.Concat(parts.Select(part => $"{part.Text} ")).ToLowerInvariant();
        var spoken = parts.Select(part => model.Word(part.WordId)).Where(word => word.ListAudio is [_, ..]);
        var question = new Question(text, block.Option.NumberDragEachGroup.Minimum, [.. spoken.Select(word => word.FirstClip())]);
        return new Turn(question, answers);
    }

    static bool AreEqual(GameWord one, GameWord other) => WordComparer.ByText.Equals(one.Text, other.Text);

    sealed record ListDataServer([JsonProperty("data", Required = Required.Always)] List<DataServer> ListData);

    sealed record DataServer([property: JsonRequired] Option Option, [property: JsonRequired] List<DataItem> Data);

    sealed record Option(
        [JsonProperty("question_data", Required = Required.Always)] QuestionData QuestionData,
        [JsonProperty("number_drag_each_group", Required = Required.Always)] NumberDragEachGroup NumberDragEachGroup);

    sealed record QuestionData([property: JsonRequired] List<TemplateItem> Template);

    sealed record TemplateItem([property: JsonRequired] string Type, [JsonProperty("word_id")] int WordId, string? Text)
    {
        public bool Is(string type) => Type.Equals(type, StringComparison.OrdinalIgnoreCase);
    }

    sealed record NumberDragEachGroup(int Minimum, int Maximum);

    sealed record DataItem([property: JsonRequired] List<AnswerData> Answers);

    sealed record AnswerData([JsonProperty("word_id")] int WordId);
}
