namespace Pivran.Game.MagicE;

/// <summary>The long word in the sky.</summary>
public sealed class TextAnswerController : Component
{
    [Scene] Text textAnswer;

    public AudioClip? AudioAnswer { get; set; }

    /// <summary>The magic e shines.</summary>
    public void SetTextAnswer(string text) =>
        textAnswer.Value = text.EndsWith('e') ? $"{text[..^1]}<color=#FFD447>e</color>" : text;

    public Tween FadeTextAnswer(float alpha, float seconds) =>
        Owner.Require<CanvasGroup>().FadeTo(alpha, seconds).Eased(Ease.Linear);
}
