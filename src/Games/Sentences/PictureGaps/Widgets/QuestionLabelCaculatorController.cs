namespace Pivran.Game.IconFilling;

/// <summary>Measures the label once it has been written.</summary>
public sealed class QuestionLabelCaculatorController : Component
{
    [Scene] Text textComponent;

    /// <summary>1, or less where the letters had to shrink to fit the page.</summary>
    public float LetterScale => textComponent.FittedSize / textComponent.FontSize;

    /// <summary>The same for the distance between two lines.</summary>
    public float LineScale => LetterScale * textComponent.LineSpacing / QuestionLabelViewController.LineSpacing;

    public List<Rect> GetWordBlank(GappedText text, string marker) => text.BoxesIn(textComponent, marker.Length);
}
