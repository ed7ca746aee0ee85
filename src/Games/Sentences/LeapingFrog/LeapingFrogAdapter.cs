using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.LeapingFrog;

public sealed class LeapingFrogAdapter : LessonAdapter<InitData>
{
    Camera? sceneCamera;

    protected override IEnumerable<InitData> MakeTurns(GameModel model)
    {
        sceneCamera = model.SceneCamera;
        var sentences = model.Config<DataServer>().ListDataTurnServer;
        var listIdWordRight = sentences.SelectMany(sentence => sentence.ListIDWordAnswer).Select(word => word.IDWordRight).ToList();
        var questions = sentences.SelectPlayable(sentence => QuestionOf(model, sentence, listIdWordRight));
        return questions.Count == 0 ? [] : [new InitData(questions)];
    }

    protected override T DataOf<T>(InitData turn) => Serve<T>(() => turn, () => new NameGameData(sceneCamera));

    static LabelQuestion QuestionOf(GameModel model, DataTurnServer entry, List<int> listIdWordRight)
    {
        var sentence = model.Word(entry.IDWordQuestion);
        if (entry.ListIDWordAnswer.Count == 0) throw new InvalidDataException($"\"{sentence.Text}\" has no words to place.");
        var timed = TimedSentence.Of(sentence);

        // Only as many words light up as there are pads.
        return new(
            timed with { Words = [.. timed.Words.Take(entry.ListIDWordAnswer.Count)] },
            sentence.FirstPicture(),
            entry.ListIDWordAnswer.ConvertAll(position => Offer(model, position, listIdWordRight)));
    }

    /// <summary>The right word and the first two others: from its own candidates, then from the game's right words.</summary>
    static List<ButtonAnswer> Offer(GameModel model, WordData position, List<int> listIdWordRight)
    {
        var right = model.Word(position.IDWordRight);
        var words = position.ListIDAnswer.Concat(listIdWordRight).SelectPlayable(model.Word).Prepend(right)
            .DistinctBy(word => word.Text, WordComparer.ByText).Take(1 + WrongWords.Count);
        return Chance.Shuffled(words.Select(word =>
            new ButtonAnswer(word.WordID, word == right, word.ListAudio.FirstOrDefault()?.AudioClip, word.Text)));
    }

    sealed record DataServer([JsonProperty("data", Required = Required.Always)] List<DataTurnServer> ListDataTurnServer);

    sealed record DataTurnServer(
        [JsonProperty("question_data")] int IDWordQuestion,
        [JsonProperty("answers", Required = Required.Always)] List<WordData> ListIDWordAnswer);

    sealed record WordData(
        [JsonProperty("word_right")] int IDWordRight,
        [JsonProperty("answers", Required = Required.Always)] List<int> ListIDAnswer);
}
