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
            var pairs = set.LstQuestionItems ?? throw new InvalidDataException("A set has no items.");
            if (pairs.Count == 0)
            {
                log.Warning("A set without pairs is skipped.");
                continue;
            }

            var type = set.TypeQuestion;
            yield return new Turn(
                prompt,
                pairs.ConvertAll(pair => new Question(
                    MakeWord(model.Word(pair.QuestionID), type is PictureToPicture or PictureToText))),
                pairs.ConvertAll(pair => new Answer(
                    MakeWord(model.Word(pair.AnwserID), type is PictureToPicture or TextToPicture))));
        }
    }

    protected override T DataOf<T>(Turn turn) => Serve<T>(() => new InitData(camera), () => new GamePlayData(turn));

    static Word MakeWord(GameWord word, bool asPicture) =>
        new(asPicture ? "" : word.Text, asPicture ? word.FirstPicture() : null, word.ListAudio.FirstOrDefault()?.AudioClip);

    sealed record DataServer(
        [JsonProperty("data")] List<QuestionSetServer>? LstQuestionSet,
        [JsonProperty("option")] QuestionCTAItemServer? CTAItemServer);

    sealed record QuestionCTAItemServer([JsonProperty("question")] int QuestionCTAID);

    sealed record QuestionSetServer(
        [JsonProperty("type")] int TypeQuestion, [JsonProperty("items")] List<QuestionItemServer>? LstQuestionItems);

    sealed record QuestionItemServer([JsonProperty("data2")] int QuestionID, [JsonProperty("data1")] int AnwserID);
}
