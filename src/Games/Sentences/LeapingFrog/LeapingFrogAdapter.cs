using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.LeapingFrog;

public sealed class LeapingFrogAdapter : LessonAdapter<InitData>
{
    protected override IEnumerable<InitData> MakeTurns(GameModel model)
    {
        var sentences = model.Config<DataServer>().Data;
        var rightWords = sentences.SelectMany(sentence => sentence.Answers).Select(position => position.IDWordRight).ToList();
        if (sentences.Count > 0) yield return new(sentences.ConvertAll(sentence => QuestionOf(model, sentence, rightWords)));
    }

    protected override T DataOf<T>(InitData turn) => Serve<T>(() => turn);

    static LabelQuestion QuestionOf(GameModel model, DataTurnServer entry, List<int> rightWords)
    {
        var sentence = model.Word(entry.IDWordQuestion);
        if (entry.Answers.Count == 0) throw new InvalidDataException($"\"{sentence.Text}\" has no words to place.");
        var timed = TimedSentence.Of(sentence);

        // Only as many words light up as there are pads.
        return new(
            timed with { Words = [.. timed.Words.Take(entry.Answers.Count)] },
            sentence.FirstPicture(),
            entry.Answers.ConvertAll(position => Offer(model, position, rightWords)));
    }

    /// <summary>The right word and the first two others: from its own candidates, then from the game's right words.</summary>
    static List<ButtonAnswer> Offer(GameModel model, WordData position, List<int> rightWords) => Chance.Shuffled(
        position.Answers.Concat(rightWords).Prepend(position.IDWordRight).Distinct().Take(1 + WrongWords.Count).Select(id =>
        {
            var word = model.Word(id);
            return new ButtonAnswer(id, id == position.IDWordRight, word.ListAudio.FirstOrDefault()?.AudioClip, word.Text);
        }));

    sealed record DataServer([JsonProperty(Required = Required.Always)] List<DataTurnServer> Data);

    sealed record DataTurnServer(
        [JsonProperty("question_data")] int IDWordQuestion, [JsonProperty(Required = Required.Always)] List<WordData> Answers);

    sealed record WordData(
        [JsonProperty("word_right")] int IDWordRight, [JsonProperty(Required = Required.Always)] List<int> Answers);
}
