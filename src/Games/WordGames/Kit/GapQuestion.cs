using Newtonsoft.Json;
using Pivran.Model.Game.Play;

public sealed record GapAnswer(string Text, AudioClip? Audio, bool IsCorrect);

/// <summary>A sentence that lacks one word or phrase, and the answers that are offered for it.</summary>
/// <param name="Sentence">A right answer of several words counts as one of its words.</param>
/// <param name="Answers">The right one comes first.</param>
public sealed record GapQuestion(TimedSentence Sentence, Sprite? Picture, List<GapAnswer> Answers)
{
    public string CorrectAnswer => Answers[0].Text;

    /// <summary>Reads the configuration <c>{"data": [{"question_data", "answer_rights", "answer_wrong"}]}</c>.</summary>
    public static List<GapQuestion> AllOf(GameModel model) =>
        model.Config<DataServer>().Data.Index().SelectPlayable(entry => Read(model, entry.Item, entry.Index));

    static GapQuestion Read(GameModel model, DataTurnServer entry, int turn)
    {
        var sentence = model.Word(entry.QuestionData);
        if (entry.ListAnswerRight is not [var right, ..]) throw new InvalidDataException($"\"{sentence.Text}\" has no answer.");
        var timed = TimedSentence.Of(sentence);
        foreach (var (w, ts, te, s, e) in timed.Words)
            DebugPivran.Log(() => $"turn {turn} Data syncText--------------- w---{w} ts---{ts} te---{te} s---{s} e---{e}");

        var wrong = model.Words(entry.ListAnswerWrong, word => AnswerOf(word, isCorrect: false));
        List<GapAnswer> answers =
        [
            .. wrong.Prepend(AnswerOf(model.Word(right), isCorrect: true)).DistinctBy(answer => answer.Text, WordComparer.ByText),
        ];
        DebugPivran.Log(() => $"textRight{answers[0].Text}");
        var picture = sentence.ListImage.FirstOrDefault()?.Sprite;
        return new(timed with { Words = Grouped([.. timed.Words], answers[0].Text) }, picture, answers);
    }

    static GapAnswer AnswerOf(GameWord word, bool isCorrect) =>
        new(word.Text, word.ListAudio.FirstOrDefault()?.AudioClip, isCorrect);

    /// <summary>Makes one entry of every run of words that spells the phrase or a form of it, the longest run first.</summary>
    static List<SynctextData> Grouped(List<SynctextData> words, string phrase)
    {
        if (!phrase.Contains(' ')) return words;
        DebugPivran.Log(() => $"correctAnshas split: {phrase}");
        List<SynctextData> grouped = [];
        for (var first = 0; first < words.Count;)
        {
            var end = words.Count;
            while (end > first + 1 && !IsPhrase(SynctextData.Joined(words[first..end]).Word.Trim())) end--;
            grouped.Add(SynctextData.Joined(words[first..end]));
            first = end;
        }

        return grouped;

        bool IsPhrase(string run) =>
            WordComparer.ByText.Equals(run, phrase) || FlowBuilder.createFlow().SuperSoftCompareString(run, phrase);
    }

    sealed record DataServer([JsonProperty(Required = Required.Always)] List<DataTurnServer> Data);

    sealed record DataTurnServer(
        [JsonProperty("question_data")] int QuestionData,
        [JsonProperty("answer_rights", Required = Required.Always)] List<int> ListAnswerRight,
        [JsonProperty("answer_wrong", Required = Required.Always)] List<int> ListAnswerWrong);
}
