namespace Pivran.Game.StoryElement;

/// <summary>The ribbon with the story's name.</summary>
public sealed class QuestionController : Component
{
    [Scene] Text question;

    public void SetQuestion(string text) => question.Value = text;
}
