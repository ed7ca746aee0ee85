using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AIStory;

/// <summary>A text block that colours the narrated word in its laid-out letters, so that the text itself never changes.</summary>
public sealed class AITextBlockView : TextBlockView
{
    public void Initialize(Word? word, float fontSize, Color normalColor, Color highlightColor)
    {
        SetUp(word, fontSize, normalColor, highlightColor);
        TextMesh.Value = word?.Text ?? "";
    }

    /// <summary>Also brings back letters that have flown into a sentence to read.</summary>
    public override void Show()
    {
        TextMesh.Alpha = 1;
        base.Show();
    }

    public override void HighlightWordAtIndex(int wordIndex)
    {
        if (WordData?.SyncData.ElementAtOrDefault(wordIndex) is { } timing)
            SetCharacterRangeColors(timing.IndexStart, timing.IndexEnd, HighlightColor);
    }

    public override void ClearHighlight() => RevertWordColor();

    /// <summary>All other letters get their own colour back. A range that the text lacks colours nothing.</summary>
    public void SetCharacterRangeColors(int start, int end, Color color)
    {
        TextMesh.ForceLayout();
        if (start >= 0 && end >= start && end < TextMesh.Characters.Count) TextMesh.SetRangeColor(start, end, color);
    }
}
