using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.StaticStory;

/// <summary>A text block of a static story. It finds the narrated word by the character indexes of its timing.</summary>
public sealed class StaticTextBlockView : TextBlockView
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
        var text = OriginalText;
        TextMesh.Value = first < 0 || last < first || last >= text.Length
            ? text
            : text[..first] + Highlighted(text[first..(last + 1)]) + text[(last + 1)..];
    }

    public override void ClearHighlight() => TextMesh.Value = OriginalText;
}
