/*
 * Turns the server's entries into playable turns and serves the data that the states ask for.
 * MakeTurns puts the entries through TurnOf, which looks up their word ids in the model, marks the
 * right answer, finds the places of the missing letters and throws when a turn cannot be built.
 * Those places are indexes into fullWord, and Runs cuts the word at them into shown and missing
 * stretches.
 */
using Newtonsoft.Json;
using Pivran.Model.Game.Play;

namespace Pivran.XQ5.BEMC05FillSoundInWord;

public sealed record BEMC05FSIWPAnswer(int wordId, string text, AudioClip? audio, bool isCorrect);

/// <summary>
/// When the word is read out, the sound marked isCorrect takes the places of the missing letters
/// without a search.
/// </summary>
public sealed record BEMC05FSIWPPhonic(string text, AudioClip? audio, bool isCorrect);

/// <summary>A run of letters that are all shown or all missing.</summary>
public sealed record LetterRun(int First, string Letters, bool IsMissing);

/// <summary>One turn. <paramref name="indexsCorrect"/> are the places of the missing letters.</summary>
public sealed record BEMC05FSIWConversationData(
    Sprite? imageWord, string fullWord, AudioClip? audioWord, List<int> indexsCorrect, List<BEMC05FSIWPPhonic>? listPhonic,
    List<BEMC05FSIWPAnswer> listAnswers)
{
    /// <summary>
    /// "cake" with places 1 and 3 missing gives four runs: c, a, k, e, of which a and e are
    /// missing. An empty word gives none.
    /// </summary>
    public IEnumerable<LetterRun> Runs()
    {
        var first = 0;
        for (var end = 1; end <= fullWord.Length; end++)
        {
            var isMissing = indexsCorrect.Contains(first);
            // A run goes on while the next letter is of the same kind. The length test comes first
            // so that the last run is closed at the word's end.
            if (end < fullWord.Length && indexsCorrect.Contains(end) == isMissing) continue;
            yield return new(first, fullWord[first..end], isMissing);
            first = end;
        }
    }
}

public sealed class BEMC05FSIWAdapter : LessonAdapter<BEMC05FSIWConversationData>
{
    /// <summary>The places of a phonic's letters. Its parts, as in a_e, are sought one after the other, each only once.</summary>
    public static List<int> GetPhonicIndexes(string word, string phonic)
    {
        List<int> places = [];
        foreach (var part in phonic.Split('_', StringSplitOptions.RemoveEmptyEntries))
        {
            // The search starts behind the last letter found, so a_e in "cake" gives 1 and then 3.
            // A part that is not found adds no places, and the result may be empty.
            var found = word.IndexOf(part, places is [.., var last] ? last + 1 : 0, StringComparison.OrdinalIgnoreCase);
            if (found >= 0) places.AddRange(Enumerable.Range(found, part.Length));
        }

        return places;
    }

    protected override IEnumerable<BEMC05FSIWConversationData> MakeTurns(GameModel model) =>
        model.Config<BEMC05FSIWConfigGameData>().data.SelectPlayable(entry => TurnOf(model, entry));

    protected override T DataOf<T>(BEMC05FSIWConversationData turn) => Serve<T>(
        () => new BEMC05FSIWInitStateData(turn),
        () => new BEMC05FSIWIntroStateData(turn.audioWord),
        () => new BEMC05FSIWEndTurnStateData(turn.audioWord),
        () => turn.listAnswers.First(answer => answer.isCorrect));

    static BEMC05FSIWConversationData TurnOf(GameModel model, BEMC05FSIWDataServer entry)
    {
        if (entry is not { answer_w: { } wrong, listPhonic: { } sounds })
            throw new InvalidDataException("An entry lacks \"phonic_wrong\" or \"phonics\".");

        var word = model.Word(entry.question_data);
        var missing = model.Word(entry.right_w).Text;
        // The right answer is put first, so DistinctBy keeps it over a wrong one with the same
        // text, and index 0 marks it. The marking must come before the shuffle below, after which
        // only the flag tells it apart.
        var answers = wrong.SelectPlayable(model.Word).Prepend(model.Word(entry.right_w))
            .DistinctBy(sound => sound.Text, WordComparer.ByText)
            .Select((sound, index) => new BEMC05FSIWPAnswer(
                sound.WordID, sound.Text, sound.ListAudio.FirstOrDefault()?.AudioClip, isCorrect: index == 0));
        // This is -1 when no listed sound has the missing text, and then no phonic is marked
        // correct. With several matches the first is marked.
        var right = sounds.FindIndex(id => WordComparer.ByText.Equals(model.Word(id).Text, missing));
        var phonics = sounds.Select(model.Word)
            .Select((sound, index) => new BEMC05FSIWPPhonic(sound.Text, sound.FirstClip(), index == right)).ToList();
        phonics.ForEach(phonic => DebugPivran.Log(() => $"count{phonic.text}isCorrect{phonic.isCorrect}"));

        var turn = new BEMC05FSIWConversationData(
            word.ListImage.FirstOrDefault()?.Sprite, word.Text, word.FirstClip(),
            GetPhonicIndexes(word.Text, missing), phonics is [] ? null : phonics,
            [.. Chance.Shuffled(answers)]);
        // "cake" without a_e has two boxes for two parts and passes. A sound that is nowhere in
        // the word leaves no box, and the entry is refused.
        var boxes = turn.Runs().Count(run => run.IsMissing);
        return boxes == 1 || boxes == missing.Split('_').Length
            ? turn
            : throw new InvalidDataException($"\"{word.Text}\" lacks its sound \"{missing}\".");
    }

    sealed record BEMC05FSIWConfigGameData(BEMC05FSIWDataServer[]? data);

    /// <summary>
    /// The JSON names differ from the parameter names, so the attributes must stay when a parameter
    /// is renamed. question_data has no attribute and is bound by its own name.
    /// </summary>
    sealed record BEMC05FSIWDataServer(
        int question_data,
        [JsonProperty("phonic_wrong")] int[]? answer_w,
        [JsonProperty("phonic_right")] int right_w,
        [JsonProperty("phonics")] List<int>? listPhonic);
}
