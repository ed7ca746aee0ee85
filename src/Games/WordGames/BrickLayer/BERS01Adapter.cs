using System.Text.RegularExpressions;
using Pivran.Model.Game.Play;

namespace Pivran.PivranGo.BERS01BrickLayer;

public sealed class BERS01Adapter : LessonAdapter<BERS01PlayConversationData>
{
    /// <summary>What a row on the screen has room for.</summary>
    const int MostAnswers = 5;

    /// <summary>
    /// Cuts at blanks, but keeps the phrase whole, with an ending that it may have ("ice creams"). Where it ends a sentence, what
    /// follows is dropped.
    /// </summary>
    public static List<string> SplitSentence(string sentence, string phrase)
    {
        var match = Regex.Match(sentence, $@"(?<!\w){Regex.Escape(phrase)}([\w'’-]*)", RegexOptions.IgnoreCase);
        if (!match.Success) return Split(sentence, compoundWords: []);
        var before = Split(sentence[..match.Index], compoundWords: []);
        var rest = sentence[(match.Index + match.Length)..];
        var found = phrase + match.Groups[1].Value;
        return rest switch
        {
            ['.' or '!' or '?', ..] => [.. before, found + rest[0]],
            [',' or ';' or ':', ..] => [.. before, found + rest[0], .. SplitSentence(rest[1..], phrase)],
            _ => [.. before, found, .. SplitSentence(rest, phrase)],
        };
    }

    /// <summary>Cuts at blanks, except inside one of the compound words.</summary>
    public static List<string> Split(string sentence, List<string> compoundWords)
    {
        List<string> words = [];
        for (var rest = sentence.TrimStart(' '); rest.Length > 0; rest = rest[words[^1].Length..].TrimStart(' '))
        {
            var compound = compoundWords.Find(word =>
                rest.StartsWith(word, StringComparison.Ordinal) && !char.IsLetter(rest.ElementAtOrDefault(word.Length)));
            var end = rest.IndexOf(' ', compound?.Length ?? 0);
            words.Add(end < 0 ? rest : rest[..end]);
        }

        return words;
    }

    protected override IEnumerable<BERS01PlayConversationData> MakeTurns(GameModel model)
    {
        List<string> compoundWords = [];
        foreach (var question in GapQuestion.AllOf(model))
        {
            var text = question.Sentence.Text;
            var answer = question.CorrectAnswer;
            compoundWords.AddRange(question.Sentence.Words.Select(word => word.Word).Where(word => word.Contains(' ')));
            var words = answer.Contains(' ') ? SplitSentence(text, answer) : Split(text, compoundWords);
            if (FlowBuilder.createFlow().PlacesOf(answer, words) is [.., var gap]) yield return new(question, words, gap);
            else DebugPivran.LogError(() => $"\"{text}\" is skipped: it lacks its answer \"{answer}\".");
        }
    }

    protected override T DataOf<T>(BERS01PlayConversationData turn) => Serve<T>(() => Prepare(turn));

    BERS01PrepareStateData Prepare(BERS01PlayConversationData turn)
    {
        DebugPivran.Log(() => $"bERS01PlayData.listData.count{GetMaxTurn()}");
        var (question, words, gap) = turn;
        return new(
            question.Sentence, words, gap, question.CorrectAnswer, [.. question.Answers.Take(MostAnswers)], IndexOf(turn),
            IsThreeAnswer: true);
    }
}
