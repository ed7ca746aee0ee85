namespace Pivran.Manager.Story.Shared;

/// <summary>A text block of plain text. It finds the narrated word by the character indexes of its timing.</summary>
public abstract class IndexedTextBlockView : TextBlockView
{
    string OriginalText => WordData?.Text ?? "";

    public void Initialize(Word? word, float fontSize, Color normalColor, Color highlightColor)
    {
        SetUp(word, fontSize, normalColor, highlightColor);
        ClearHighlight();
    }

    public override void HighlightWordAtIndex(int wordIndex)
    {
        if (WordData?.SyncData.ElementAtOrDefault(wordIndex) is not { IndexStart: var first, IndexEnd: var last }) return;
        TextMesh.Value = BuildTaggedHighlight(OriginalText, first, last, HighlightColor);
    }

    public override void ClearHighlight() => TextMesh.Value = OriginalText;
}
