namespace Pivran.Game.JumbledWords;

/// <summary>The place of one word in the sentence.</summary>
public sealed class WordNoneColorController : DropTarget
{
    [Scene] SceneObject objectAnswer;

    string textAnswer = "";

    /// <summary>Its word has a picture.</summary>
    public bool IsCorrect { get; set; }

    public void SetTextAnswerInit(string word) => textAnswer = word;

    public string GetText() => textAnswer;

    public void SetActiveAnswer(bool isShown) => objectAnswer.SetActive(isShown);
}
