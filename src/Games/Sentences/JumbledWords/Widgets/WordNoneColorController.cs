namespace Pivran.Game.JumbledWords;

/// <summary>The place of one word in the sentence.</summary>
public sealed class WordNoneColorController : DropTarget
{
    [Scene] SceneObject objectAnswer;

    public string Word { get; set; } = "";

    /// <summary>Set where the word has a picture.</summary>
    public KeyWord? KeyWord { get; set; }

    public void SetActiveAnswer(bool isShown) => objectAnswer.SetActive(isShown);
}
