namespace Pivran.Manager.Story.AIStory;

/// <summary>Zur's speech bubble.</summary>
public sealed class BubbleQuestion : Component
{
    [Scene] Text questionText;

    public bool IsShown => Owner.ActiveSelf;

    public void SetQuestion(string? text) => questionText.Value = text ?? "";

    public void Show() => Owner.SetActive(true);

    public void Hide() => Owner.SetActive(false);
}
