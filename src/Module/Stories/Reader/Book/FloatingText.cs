namespace Pivran.Manager.Story.Shared;

/// <summary>The bubble that shows the word of a tapped thing.</summary>
public sealed class FloatingText : Component
{
    [Scene] CanvasGroup canvasGroup;
    [Scene] Text floatingText;

    public CanvasGroup CanvasGroup => canvasGroup;

    /// <summary>The bubble takes the size of the text at once.</summary>
    public void SetText(string text)
    {
        floatingText.Value = text;
        Layout.Rebuild(Owner);
    }
}
