namespace Pivran.Game.ZezaDeVovo;

public sealed class BoughController : Component
{
    /// <summary>The nests, from left to right.</summary>
    [Scene] public List<ButtonAnswerController> ListButtonAnswer { get; set; }

    public void SetUpUIListButton(List<DataAnswer> arrangement)
    {
        foreach (var (nest, answer) in ListButtonAnswer.Zip(arrangement))
        {
            nest.IsOpen = nest.IsChosen = nest.ChooseDone = false;
            nest.IsCorrect = answer.IsCorrect;
            nest.SetText(answer.TextAnswer);
            nest.HideSign();
        }
    }

    /// <summary>They come as the bough nears the middle: at the top edge they would compete with those in play.</summary>
    public void ShowSigns(float seconds) => ListButtonAnswer.ForEach(nest => nest.ShowSign(seconds));
}
