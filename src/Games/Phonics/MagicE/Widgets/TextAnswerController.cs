namespace Pivran.Game.MagicE;

/// <summary>The long word in the sky.</summary>
public sealed class TextAnswerController : Component
{
    [Scene] Text textAnswer;

    public AudioClip? AudioAnswer { get; private set; }

    public void SetTextAnswer(Word word)
    {
        textAnswer.Value = word.Text.EndsWith('e') ? $"{word.Text[..^1]}<color=#FFD447>e</color>" : word.Text;
        AudioAnswer = word.WordAudio;
    }

    public Tween FadeTextAnswer(float alpha, float seconds) =>
        Owner.Require<CanvasGroup>().FadeTo(alpha, seconds).Eased(Ease.Linear);
}
