using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.FindingRainbows;

/// <summary>Makes one turn of each entry: the word's count of syllables among three other counts.</summary>
public sealed class FindingRainbowsAdapter : Adapter
{
    const int CountFakeAnswersMax = 3, MaxNumberRandom = 9;
    const string NormalVoice = "65", SlowVoice = "60";

    DataConfig gameData;

    public override void SetData<T>(T data)
    {
        var model = ConvertToType<GameModel>(data);
        var turns = model.Config<DataServer>().ListQuestionServer
            .SelectPlayable(entry => new Turn(MakeQuestion(entry, model), DrawAnswers(entry)));
        if (turns is []) throw new InvalidDataException("There is no word to listen to.");
        gameData = new DataConfig(turns);
    }

    public override T GetData<T>(int turn) =>
        Serve<T>(() => new DataTurn(gameData.ListTurn[turn].ListAnswer, gameData.ListTurn[turn].Question));

    public override int GetMaxTurn() => gameData.ListTurn.Count;

    static Question MakeQuestion(QuestionDataServer entry, GameModel model)
    {
        var word = model.Word(entry.QuestionID);
        var syllables = (entry.ListPhonicID ?? []).ConvertAll(model.Word);
        return new Question(
            word.Text ?? "", ClipOf(NormalVoice), ClipOf(SlowVoice) ?? ClipOf(NormalVoice),
            syllables.ConvertAll(syllable => syllable.FirstClip()), syllables.ConvertAll(syllable => syllable.Text ?? ""));

        AudioClip? ClipOf(string voice) => word.ListAudio?.Find(audio => audio.VoiceID == voice)?.AudioClip;
    }

    static List<Answer> DrawAnswers(QuestionDataServer entry)
    {
        var right = entry.AnswerCorrect;
        var fakes = Chance.Shuffled(Enumerable.Range(1, MaxNumberRandom).Except([right])).Take(CountFakeAnswersMax);
        return Chance.Shuffled(fakes.Append(right).Select(count => new Answer($"{count}", IsCorrect: count == right)));
    }

    sealed record DataServer([JsonProperty("data")] List<QuestionDataServer>? ListQuestionServer);

    sealed record QuestionDataServer(
        [JsonProperty("question")] int QuestionID,
        [JsonProperty("number_syllable")] int AnswerCorrect,
        [JsonProperty("phonic")] List<int>? ListPhonicID);
}
