/*
 * Turns the lesson's configuration into the single turn of this game. Each entry holds two word
 * ids, one for the window's word and one for the sound on the food, and AnswerOf looks both up in
 * the model. The resulting list travels with the camera in one InitData.
 */
using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.FoodDelivery;

/// <summary>A word for a window, and the sound that labels its food.</summary>
public sealed record DataAnswer(
    int IdAswer, string TextAnswer, AudioClip? AudioAnswer, string TextPhonic, AudioClip? AudioPhonic, bool IsCorrect = false);

public sealed record InitData(Camera? SceneCamera, List<DataAnswer> ListAnswer);

public sealed class FoodDeliveryAdapter : LessonAdapter<InitData>
{
    protected override IEnumerable<InitData> MakeTurns(GameModel model)
    {
        var words = model.Config<DataServer>().ListDataTurnServer.SelectPlayable(entry => AnswerOf(entry, model));
        // Counts the entries that SelectPlayable returned, so a lesson left with one word throws
        // here, before any turn begins.
        return words.Count >= 2
            ? [new InitData(model.SceneCamera, words)]
            : throw new InvalidDataException("Dont Match File Data: it takes at least two words.");
    }

    protected override T DataOf<T>(InitData turn) => Serve<T>(() => turn);

    static DataAnswer AnswerOf(DataTurnServer entry, GameModel model)
    {
        var word = model.Word(entry.IDWordQuestion);
        var phonic = model.Word(entry.IDWordPhonic);
        // The answer goes by the id of the window's word, not of the sound. Missing text becomes
        // an empty string, and IsCorrect stays false at this point.
        return new(entry.IDWordQuestion, word.Text ?? "", word.FirstClip(), phonic.Text ?? "", phonic.FirstClip());
    }

    sealed record DataServer([JsonProperty("data")] List<DataTurnServer>? ListDataTurnServer);

    sealed record DataTurnServer([JsonProperty("question_data")] int IDWordQuestion, [JsonProperty("phonic")] int IDWordPhonic);
}
