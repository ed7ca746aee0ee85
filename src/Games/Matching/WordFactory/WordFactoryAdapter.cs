using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.WordFactory;

/// <summary>Makes one turn of each set of pairs. The set's type says which side shows pictures.</summary>
public sealed class WordFactoryAdapter : LessonAdapter<Turn>
{
    const int PictureToPicture = 1, TextToPicture = 2, PictureToText = 3;

    static readonly TaggedLog log = new("[WordFactoryAdapter]");

    /// <summary>The prompt of a configuration that names none.</summary>
    [Scene] AudioClip audioCTA;

    Camera? camera;

    protected override IEnumerable<Turn> MakeTurns(GameModel model)
    {
        if (model.Config<DataServer>() is not { LstQuestionSet: { } sets, CTAItemServer: { } option })
            throw new InvalidDataException("The sets or the options are missing.");
        camera = model.SceneCamera;
        var prompt = option.QuestionCTAID == 0 ? audioCTA : model.Word(option.QuestionCTAID).FirstClip();

        foreach (var set in sets)
        {
            var type = set.TypeQuestion;
            var pairs = set.LstQuestionItems.SelectPlayable(pair => (
                Question: new Question(MakeWord(model.Word(pair.QuestionID), type is PictureToPicture or PictureToText)),
                Answer: new Answer(MakeWord(model.Word(pair.AnwserID), type is PictureToPicture or TextToPicture))));
            if (pairs.Count == 0)
            {
                log.Warning("A set without pairs is skipped.");
                continue;
            }

            yield return new Turn(prompt, pairs.ConvertAll(pair => pair.Question), pairs.ConvertAll(pair => pair.Answer));
        }
    }

    protected override T DataOf<T>(Turn turn) => Serve<T>(() => new InitData(camera), () => new GamePlayData(turn));

    static Word MakeWord(GameWord word, bool asPicture)
    {
        var (text, picture) = asPicture ? ("", word.FirstPicture()) : (word.Text, null);
        return new(word.Text, text, picture, word.ListAudio.FirstOrDefault()?.AudioClip);
    }

    sealed record DataServer(
        [JsonProperty("data")] List<QuestionSetServer>? LstQuestionSet,
        [JsonProperty("option")] QuestionCTAItemServer? CTAItemServer);

    sealed record QuestionCTAItemServer([JsonProperty("question")] int QuestionCTAID);

    sealed record QuestionSetServer(
        [JsonProperty("type")] int TypeQuestion, [JsonProperty("items")] List<QuestionItemServer>? LstQuestionItems);

    sealed record QuestionItemServer([JsonProperty("data2")] int QuestionID, [JsonProperty("data1")] int AnwserID);
}
