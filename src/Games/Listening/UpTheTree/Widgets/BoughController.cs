namespace Pivran.Game.ZezaDeVovo;

public sealed class BoughController : Component
{
    const int COUNT_BUTTONMIN = 2;

    [Scene] ButtonAnswerController Button1, Button2, Button3;

    /// <summary>The nests in use, from left to right.</summary>
    public List<ButtonAnswerController> ListButtonAnswer { get; private set; } = [];

    /// <summary>Two nests leave out the middle one.</summary>
    public void SetUpListButton(int count)
    {
        var hasMiddle = count > COUNT_BUTTONMIN;
        Button2.Owner.SetActive(hasMiddle);
        ListButtonAnswer = hasMiddle ? [Button1, Button2, Button3] : [Button1, Button3];
    }

    public void SetUpUIListButton(List<DataAnswer> arrangement)
    {
        foreach (var (nest, answer) in ListButtonAnswer.Zip(arrangement))
        {
            nest.IsOpen = nest.IsChosen = nest.ChooseDone = false;
            nest.IsCorrect = answer.IsCorrect;
            nest.SetText(answer.TextAnswer);
            nest.HideSign();
            nest.StartAnimIdle();
        }
    }

    public void SetActiveButtonInBough(bool isOpen) => ListButtonAnswer.SetOpen(isOpen);

    /// <summary>They come as the bough nears the middle: at the top edge they would compete with those in play.</summary>
    public void ShowSigns(float seconds) => ListButtonAnswer.ForEach(nest => nest.ShowSign(seconds));
}
