using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.VADiz;

/// <summary>Makes one turn of each entry for which there are televisions enough, with its answers shuffled.</summary>
public sealed class VADizAdapter : Adapter
{
    const int MAX_PHONICS = 6;

    /// <summary>An entry needs a picture for each of them.</summary>
    [Scene] List<ButtonAnswerController> buttons;

    DataConfig gameData;

    public override void SetData<T>(T data)
    {
        var model = ConvertToType<GameModel>(data);
        var turns = model.Config<DataServer>().ListObjectIDWordQuestion
            ?.Where(entry => entry.ListPhonicID is not { Count: > MAX_PHONICS }).SelectPlayable(entry => MakeTurn(entry, model));
        if (turns is null or []) throw new InvalidDataException($"There is no word of at most {MAX_PHONICS} sounds.");
        gameData = new DataConfig(turns);
    }

    public override T GetData<T>(int turn) => Serve<T>(() => Introduce(gameData.ListTurn[turn]));

    public override int GetMaxTurn() => gameData.ListTurn.Count;

    static DataTurn Introduce(Turn turn)
    {
        var (letters, sounds, word, audio, picture) = turn.Question;
        return new DataTurn(word, picture, audio, letters, sounds, turn.ListAnswer);
    }

    Turn MakeTurn(QuestionServer entry, GameModel model)
    {
        var word = model.Word(entry.QuestionID);
        if (entry.ListAnswerID is not { } ids || ids.Count != buttons.Count || !ids.Contains(entry.QuestionID))
            throw new InvalidDataException($"\"{word.Text}\" needs {buttons.Count} answers, its own among them.");

        var phonics = entry.ListPhonicID?.ConvertAll(model.Word)
            ?? throw new InvalidDataException($"\"{word.Text}\" has no list of sounds.");
        var question = new Question(
            phonics.ConvertAll(phonic => phonic.Text ?? ""), phonics.ConvertAll(phonic => phonic.FirstClip()),
            word.Text ?? "", word.FirstClip(), word.FirstPicture());
        return new Turn(question, Chance.Shuffled(ids.Select(model.Word).Select(
            answer => new Answer(answer.FirstPicture(), WordComparer.ByText.Equals(answer.Text, word.Text)))));
    }

    sealed record DataServer([JsonProperty("data")] List<QuestionServer>? ListObjectIDWordQuestion);

    sealed record QuestionServer(
        [JsonProperty("question_data")] int QuestionID,
        [JsonProperty("phonics")] List<int>? ListPhonicID,
        [JsonProperty("answers")] List<int>? ListAnswerID);
}
