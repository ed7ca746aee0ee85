namespace Pivran.Manager.Story.Shared;

/// <summary>One text block of a page: it colours the word that is being narrated, and lets a tapped word jump.</summary>
public abstract class TextBlockView : Component
{
    const int Jumps = 3;
    const float JumpSeconds = 0.5f, RestSeconds = 0.05f, JumpHeightInFontSizes = 0.4f;

    [Scene] Text textMesh;
    [Scene] CanvasGroup canvasGroup;

    Color highlightColor;
    Sequence? currentAnimationSequence;

    public Word? WordData { get; private set; }

    public Text TextMesh => textMesh;

    protected Color HighlightColor => highlightColor;

    public virtual void Show() => canvasGroup.Alpha = 1;

    public virtual void Hide() => canvasGroup.Alpha = 0;

    /// <summary>The text with tags around its characters from the start to the end index; unchanged if it lacks them.</summary>
    public static string BuildTaggedHighlight(string baseText, int startIndex, int endIndex, Color highlightColor) =>
        startIndex < 0 || endIndex < startIndex || endIndex >= baseText.Length
            ? baseText
            : baseText.Insert(endIndex + 1, "</color>")
                .Insert(startIndex, $"<color={highlightColor.ToString()[.."#RRGGBB".Length]}>");

    /// <summary>Colours the word of that timing, and no other.</summary>
    public abstract void HighlightWordAtIndex(int wordIndex);

    public abstract void ClearHighlight();

    /// <summary>The word jumps three times in the highlight colour. False if the text does not have it.</summary>
    public bool AnimateWord(IPageWord word)
    {
        currentAnimationSequence?.Complete();
        textMesh.ForceLayout();
        if (!TryFindWord(word.Text, out var first, out var last)) return false;

        textMesh.SetRangeColor(first, last, highlightColor);
        var jumps = currentAnimationSequence = new Sequence();
        for (var jump = 0; jump < Jumps; jump++)
            jumps.Wait(jump == 0 ? 0 : RestSeconds).Then(CreateJumpTween(first, last));
        jumps.For(this).OnComplete(RevertWordColor);
        return true;
    }

    /// <summary>Gives all letters their own colour and place again.</summary>
    public void RevertWordColor() => textMesh.ForceLayout();

    protected void SetUp(Word? word, float fontSize, Color normalColor, Color highlightColor)
    {
        WordData = word;
        this.highlightColor = highlightColor;
        textMesh.FontSize = fontSize;
        textMesh.Color = normalColor;
    }

    /// <summary>The text between tags that give it the highlight colour.</summary>
    protected string Highlighted(string text) => BuildTaggedHighlight(text, 0, text.Length - 1, highlightColor);

    protected virtual bool TryFindWord(string text, out int first, out int last)
    {
        (first, last, var found) = VelloxPhraseUtility.FindPhraseCharacterRange(text, textMesh.Words);
        return found;
    }

    Tween CreateJumpTween(int first, int last) => Tweens.Number(0, 1, JumpSeconds, share =>
    {
        var height = MathF.Sin(share * MathF.PI) * textMesh.FontSize * JumpHeightInFontSizes;
        foreach (var character in textMesh.Characters.Take(first..(last + 1))) character.SetOffset(new Vector2(0, height));
        textMesh.PushCharacters();
    }).Eased(Ease.Linear);
}
