namespace Pivran.Game.DAVIdovizev;

/// <summary>The three answers. A turn of two words leaves the first one out.</summary>
public sealed class ListButtonAnswerController : Component
{
    const float PlayScale = 0.7f, ScaleSeconds = 0.1f, LargestFont = 172;

    [Scene] List<ButtonAnswerController> buttonAnswers;

    List<ButtonAnswerController> inPlay = [];

    [Scene] public ButtonAnswerController ButtonReviewWord { get; private set; }

    /// <summary>They are transparent until they are faded in.</summary>
    public void SetDataAnswers(List<WordQuestion> words)
    {
        inPlay = [.. buttonAnswers.TakeLast(words.Count)];
        foreach (var (button, word) in inPlay.Zip(words))
        {
            button.Owner.SetActive(true);
            button.Owner.Require<CanvasGroup>().Alpha = 0;
            button.InitDataAnswer(word);
        }

        inPlay.ConvertAll(button => button.Answer).ShareSmallestSize(LargestFont);
    }

    public void SetPositionAnswers(List<SceneObject> points)
    {
        foreach (var (button, point) in buttonAnswers.Zip(points))
        {
            button.ScaleTo(PlayScale, ScaleSeconds);
            button.Owner.Position = point.Position;
        }
    }

    public void FadeAnswers(float alpha, float seconds, int millisecondsApart = 0)
    {
        foreach (var (index, button) in inPlay.Index()) button.Fade(alpha, seconds).Delayed(index * millisecondsApart / 1000f);
    }

    public void SetRaycastAnswers(bool isOpen) => inPlay.SetOpen(isOpen);

    public ButtonAnswerController GetCorrectAnswer() => inPlay.First(button => button.IsCorrect);
}
