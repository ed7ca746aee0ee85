namespace Pivran.Game.FruitJumpRope;

/// <summary>The five jump buttons, which come one after another in a new order for each word.</summary>
public sealed class ListAnswerButtonController : Component
{
    [Scene] List<ButtonAnswerController> listButtonAnswer;

    int currentNumButton;

    public ButtonAnswerController ButtonCurrent => listButtonAnswer[currentNumButton];

    public AudioClip? AudioAnswerCurrent { get; private set; }

    public void SufferListButton() => listButtonAnswer.Shuffle();

    public void SetUpListButton(string text, AudioClip? audio)
    {
        AudioAnswerCurrent = audio;
        listButtonAnswer.ForEach(button => button.SetUpButton(text));
    }

    /// <summary>Makes the next button the current one. False after the last, and then it begins again.</summary>
    public bool MoveOn()
    {
        currentNumButton = (currentNumButton + 1) % listButtonAnswer.Count;
        return currentNumButton > 0;
    }
}
