using System.Text.RegularExpressions;
using Pivran.Model.Game.Play;

namespace Pivran.PivranGo.BERS02WordMachine;

public sealed partial class BERS02WordMachineAdapter : LessonAdapter<BERS02Data>
{
    protected override IEnumerable<BERS02Data> MakeTurns(GameModel model)
    {
        foreach (var question in GapQuestion.AllOf(model))
        {
            var sentence = question.Sentence;
            var answer = RemovePunctuationAtEnd(question.CorrectAnswer);
            var words = sentence.Words.Select(word => RemovePunctuationAtEnd(word.Word)).ToList();
            if (FlowBuilder.createFlow().PlacesOf(answer, words) is not [var gap, ..])
            {
                DebugPivran.LogError(() => $"\"{sentence.Text}\" is skipped: it lacks its answer \"{answer}\".");
                continue;
            }

            var marks = ExtractPunctuation(sentence.Words[gap].Word);
            var answers = Chance.Shuffled(question.Answers.Take(1 + WrongWords.Count));
            yield return new(sentence, gap, words[gap], marks, question.Picture, answers);
        }
    }

    protected override T DataOf<T>(BERS02Data turn) => Serve<T>(() => turn);

    static string RemovePunctuationAtEnd(string text) => FinalMarks().Replace(text, "");

    static string ExtractPunctuation(string text) => FinalMarks().Match(text).Value;

    [GeneratedRegex(@"[^\w\s]+$")]
    private static partial Regex FinalMarks();
}
