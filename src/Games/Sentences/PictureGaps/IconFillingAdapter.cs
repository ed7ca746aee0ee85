using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.Game.IconFilling;

/// <summary>A turn with few words gets one wrong picture. A turn whose words do not fit its sentences is left out.</summary>
public sealed class IconFillingAdapter : LessonAdapter<Turn>
{
    const int MINIUM_DATA_QUESTION = 3;

    protected override IEnumerable<Turn> MakeTurns(GameModel model)
    {
        return model.Config<DataServer>().ListTurnData.SelectPlayable(entry =>
        {
            var sentences = entry.ListSentence.Select(sentence => model.Word(sentence.Sentence));
            var questions = sentences.Select(sentence => new Question(sentence.Text, sentence.FirstClip())).ToList();
            var answers = entry.ListSentence.SelectMany(sentence => sentence.Words).Select(AnswerOf).ToList();
            if (!EachWordHasItsGap(questions, answers)) throw new InvalidDataException("Check data");

            if (answers.Count < MINIUM_DATA_QUESTION
                && entry.ListIDAnswerWrong.SelectPlayable(AnswerOf).FindAll(Fits) is [_, ..] wrong)
                answers.Add(Chance.Pick(wrong));

            // Of two equal words, each fits both gaps.
            answers = answers.ConvertAll(answer => answer with { Id = answers.Find(same => AreEqual(same, answer))!.Id });
            return new Turn(questions, answers);

            // Where its word stands in the text, a wrong picture gets a gap, too. It must not be a part of another word, or taken.
            bool Fits(Answer wrong)
            {
                var text = QuestionController.MaskWords(questions, [.. answers, wrong]);
                return text.Gaps.FirstOrDefault(gap => gap.Word == answers.Count) is { } own
                    ? text.IsWholeWord(own)
                    : QuestionController.MaskWords(questions, [wrong]).Gaps.Count == 0;
            }
        });

        Answer AnswerOf(int id) => new(model.Word(id).Text, model.Word(id).FirstPicture(), id);
    }

    protected override T DataOf<T>(Turn turn) => Serve<T>(() => new InitData(turn.ListQuestions, turn.ListAnswers));

    static bool AreEqual(Answer one, Answer other) => WordComparer.ByText.Equals(one.Text, other.Text);

    static bool EachWordHasItsGap(List<Question> questions, List<Answer> answers) =>
        answers.Count > 0 && QuestionController.MaskWords(questions, answers).Gaps.Count == answers.Count;

    sealed record DataServer([JsonProperty("data", Required = Required.Always)] List<TurnData> ListTurnData);

    sealed record TurnData(
        [JsonProperty("answer_wrong")] List<int>? ListIDAnswerWrong,
        [JsonProperty("sentences", Required = Required.Always)] List<DataSentence> ListSentence);

    sealed record DataSentence(int Sentence, [property: JsonRequired] List<int> Words);
}
