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
        var entries = model.Config<DataServer>().ListObjectIDWordQuestion;
        if (entries is null or []) throw new InvalidDataException("There is no word to complete.");
        gameData = new DataConfig(entries.ConvertAll(entry => Checked(MakeTurn(entry, model))));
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
        var offered = (entry.ListPhonicWrongID ?? []).Prepend(entry.PhonicCorrectID).Select(model.Word)
            .DistinctBy(phonic => phonic.Text, WordComparer.ByEar);
        return new Turn(question, Chance.Shuffled(
            offered.Select((phonic, index) => new Answer(phonic.Text ?? "", phonic.FirstClip(), IsCorrect: index == 0))));
    }

    Turn Checked(Turn turn)
    {
        var word = turn.Question.Word;
        if (turn.ListAnswer.Count > answers.Capacity)
            throw new InvalidDataException($"\"{word}\" has more than {answers.Capacity} answers.");
        if (turn.Question.SheepLetters.Count > row.Capacity)
            throw new InvalidDataException($"\"{word}\" has more than {row.Capacity} sounds.");
        if (!turn.Question.SheepLetters.Contains(turn.MissingLetter))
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
