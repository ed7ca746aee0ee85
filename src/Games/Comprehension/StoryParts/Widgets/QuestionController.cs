namespace Pivran.Game.StoryElement;

/// <summary>The ribbon with the story's name, as long as the name needs.</summary>
public sealed class QuestionController : Component
{
    const float Shortest = 560, Margins = 110;

    [Scene] Text question;

    public void SetQuestion(string text)
    {
        question.Value = text;
        Owner.Width = Math.Max(Shortest, question.TextBounds.Width + Margins);
    }
}
