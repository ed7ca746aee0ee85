/*
 * Shows the reviewed word and lights its parts in time with their clips. InitData must come first,
 * since it supplies the question that the reading uses. HandleHighLightText maps each letter to a
 * part, then has Say show one marked-up text per clip and restore the plain word after it.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.FindingRainbows;

/// <summary>The word on the rainbow's cloud.</summary>
public sealed class HandleReviewWordController : Component
{
    [Scene] Text word;

    /// <summary>Of the letters that are being said.</summary>
    [Scene] Color color;

    Question question;

    public void InitData(Question turn)
    {
        question = turn;
        word.Value = turn.Word;
    }

    public void ScaleUp(float seconds) => word.Owner.ScaleTo(1, seconds).Eased(Ease.OutElastic);

    public void ScaleDown(float seconds) => word.Owner.ScaleTo(0, seconds).Eased(Ease.Linear);

    /// <summary>Lights each syllable while it sounds, and then the whole word, once at normal speed and once slowly.</summary>
    public async Task HandleHighLightText(CancellationToken cancel)
    {
        var plain = question.Word;
        if (question.ListLetter is [] || plain is "") return;

        // Worked out once for the whole reading, because the mapping depends on the word and its
        // parts, not on the clip being played.
        var partOfLetter = MapLetters(plain, question.ListLetter);
        foreach (var (part, clip) in question.ListAudioLetter.Index())
        {
            // A clip belongs to the part with the same index. A clip beyond the last part still
            // plays, but lights nothing.
            var letters = plain.Select((letter, place) => partOfLetter[place] == part ? Lit($"{letter}") : $"{letter}");
            await Say(string.Concat(letters), clip, cancel);
        }

        await Wait.Milliseconds(500, cancel);
        await Say(Lit(plain), question.AudioNormal, cancel);
        await Wait.Milliseconds(200, cancel);
        await Say(Lit(plain), question.AudioSlow, cancel);
    }

    /// <summary>Each piece of each part takes its first free occurrence. A piece that the word lacks lights nothing.</summary>
    static int?[] MapLetters(string plain, List<string> parts)
    {
        // Holds for each letter the index of its part, or null while it is free. For "banana" with
        // the parts "ba", "na", "na" it ends as 0 0 1 1 2 2, as the second "na" finds place 2
        // taken and goes on to place 4.
        var partOfLetter = new int?[plain.Length];
        foreach (var (index, part) in parts.Index())
        {
            // An underscore splits a part whose letters stand apart: in "cake", the part "a_e"
            // takes places 1 and 3 and leaves the "k" to another part.
            foreach (var piece in part.Split('_'))
            {
                // The default of -1 tells "not found" from a match at place 0.
                var start = Enumerable.Range(0, plain.Length + 1).FirstOrDefault(place => IsFreeAt(piece, place), -1);
                if (start >= 0) Array.Fill(partOfLetter, index, start, piece.Length);
                else DebugPivran.LogError(() => $"Lỗi dữ liệu: Không thể tìm thấy phần '{piece}' của âm '{part}'.");
            }
        }

        return partOfLetter;

        bool IsFreeAt(string piece, int place) =>
            plain.AsSpan(place).StartsWith(piece) && partOfLetter.Skip(place).Take(piece.Length).All(taken => taken is null);
    }

    async Task Say(string text, AudioClip? clip, CancellationToken cancel)
    {
        word.Value = text;
        await PlayAudioHelper.PlayAudio(clip, cancel, isShareAudioSource: true);
        await Wait.Milliseconds(100, cancel);
        word.Value = question.Word;
    }

    /// <summary>
    /// The first seven characters of the colour are kept, the length of a # with six hex digits.
    /// </summary>
    string Lit(string letters) => $"<size=130%><color={color.ToString()[..7]}>{letters}</color></size>";
}
