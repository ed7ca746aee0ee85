using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.RadoriruZeder;

/// <summary>Makes one turn of each entry, with its answers shuffled.</summary>
public sealed class RadoriruZederAdapter : Adapter
{
    /// <summary>An entry must fit these flocks.</summary>
    [Scene] ListSheepQuestionController row;
    [Scene] ListSheepAnswerController answers;

    DataConfig gameData;

    public override void SetData<T>(T data)
    {
        var model = ConvertToType<GameModel>(data);
        var turns = model.Config<DataServer>().ListObjectIDWordQuestion
            .SelectPlayable(entry => Checked(MakeTurn(entry, model)));
        if (turns is []) throw new InvalidDataException("There is no word to complete.");
        gameData = new DataConfig(turns);
    }

    public override T GetData<T>(int turn) => Serve<T>(
        () => new DataTurn(gameData.ListTurn[turn]),
        () => ReviewOf(gameData.ListTurn[turn].Question));

    public override int GetMaxTurn() => gameData.ListTurn.Count;

    static ReviewData ReviewOf(Question asked) => new(asked.ListLetter, asked.Word, asked.ListAudioLetter, asked.AudioWord);

    static Turn MakeTurn(QuestionServer entry, GameModel model)
    {
        var word = model.Word(entry.Question);
        var phonics = (entry.ListPhonicID ?? []).ConvertAll(model.Word);
        var question = new Question(
            word.Text ?? "", word.FirstClip(), word.FirstPicture(), phonics.ConvertAll(phonic => phonic.FirstClip()),
            phonics.ConvertAll(phonic => phonic.Text ?? ""));
        var wrong = model.Words(entry.ListPhonicWrongID, word => AnswerOf(word, isCorrect: false));
        return new Turn(question, Chance.Shuffled(
            wrong.Prepend(AnswerOf(model.Word(entry.PhonicCorrectID), isCorrect: true))
                .DistinctBy(answer => answer.Letter, WordComparer.ByText)));
    }

    static Answer AnswerOf(GameWord phonic, bool isCorrect) => new(phonic.Text ?? "", phonic.FirstClip(), isCorrect);

    Turn Checked(Turn turn)
    {
        var word = turn.Question.Word;
        if (turn.ListAnswer.Count > answers.Capacity)
            throw new InvalidDataException($"\"{word}\" has more than {answers.Capacity} answers.");
        if (turn.Question.SheepLetters.Count > row.Capacity)
            throw new InvalidDataException($"\"{word}\" has more than {row.Capacity} sounds.");
        if (!turn.Question.SheepLetters.Contains(turn.MissingLetter, WordComparer.ByText))
            throw new InvalidDataException($"No sheep of \"{word}\" carries \"{turn.MissingLetter}\".");
        return turn;
    }

    sealed record DataServer([JsonProperty("data")] List<QuestionServer>? ListObjectIDWordQuestion);

    sealed record QuestionServer(
        [JsonProperty("question_data")] int Question,
        [JsonProperty("phonics")] List<int>? ListPhonicID,
        [JsonProperty("phonic_right")] int PhonicCorrectID,
        [JsonProperty("phonic_wrong")] List<int>? ListPhonicWrongID);
}
