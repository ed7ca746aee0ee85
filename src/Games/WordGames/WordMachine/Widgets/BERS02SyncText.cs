namespace Pivran.PivranGo.BERS02WordMachine;

/// <summary>The sentence on the belt: three labels, of which the middle one is the gap, that light up as they are read.</summary>
public sealed class BERS02SyncText : Component
{
    const float Padding = 60, Blank = 26;

    [Scene] Text left, gap, right;
    [Scene] Image underline;
    [Scene] UIQuestionScale questionScale;
    [Scene] Color colorSync = Color.FromBytes(255, 206, 0), colorReset = Color.Black;

    BERS02Data turn;

    public Vector2 GapPosition => gap.Owner.Position;

    /// <summary>Shows the sentence with an empty gap of that width.</summary>
    public void InitTextMesh(BERS02Data content, float gapWidth)
    {
        turn = content;
        ShowGapWord(false);
        Write(litWord: null);
        LayOut(gapWidth);
        questionScale.ReSizeQuestion();
    }

    /// <summary>The word takes its place, and the sentence closes up around it.</summary>
    public void FillGap()
    {
        ShowGapWord(true);
        LayOut(gap.PreferredWidth);
    }

    /// <summary>Reads the sentence aloud. While the gap is empty, its line lights up in place of the word.</summary>
    public Task SyncText(CancellationToken cancel) => Task.WhenAll(
        SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND_NEW_OBJECT, turn.Sentence.Clip, cancel),
        turn.Sentence.LightUp((word, isLit) => Write(isLit ? word : null), cancel));

    void ShowGapWord(bool isShown)
    {
        gap.Enabled = isShown;
        underline.Owner.SetActive(!isShown);
    }

    void Write(int? litWord)
    {
        var words = turn.Sentence.Words.Select((word, index) => Tinted(word.Word, index)).ToList();
        left.Value = string.Join(' ', words[..turn.Gap]);
        gap.Value = Tinted(turn.GapWord, turn.Gap);
        right.Value = string.Join(' ', words[(turn.Gap + 1)..].Prepend(turn.GapMarks)).TrimStart();
        underline.Color = litWord == turn.Gap ? colorSync : colorReset;

        string Tinted(string word, int index) => index == litWord ? TimedSentence.Tinted(word, colorSync) : word;
    }

    void LayOut(float gapWidth)
    {
        var before = left.Value.Length > 0 ? left.PreferredWidth + Blank : 0;
        var after = right.PreferredWidth + (right.Value.Length > 0 && turn.GapMarks.Length == 0 ? Blank : 0);
        var half = (before + gapWidth + after) / 2;
        Owner.Width = 2 * (half + Padding);
        Place(left, -half, left.PreferredWidth);
        Place(gap, before - half, gapWidth);
        Place(right, half - right.PreferredWidth, right.PreferredWidth);
    }

    static void Place(Text label, float from, float width)
    {
        label.Owner.Width = width;
        label.Owner.LocalPosition = label.Owner.LocalPosition with { X = from + width / 2 };
    }
}
