using PivranBase.Observer;

namespace Pivran.Game.ZerizOroRido;

/// <summary>Says the word of the card that it stands on.</summary>
public sealed class ButtonSpeakerController : GameButton
{
    const float GrowSeconds = 0.35f;

    public AudioClip? AudioWord { get; private set; }

    public bool IsCorrect { get; private set; }

    public void Show(Element element)
    {
        AudioWord = element.AudioWord;
        IsCorrect = element.IsCorrect;
        Owner.SetActive(true);

        // The button's own scale answers the finger, so its holder grows.
        var holder = Owner.Parent!;
        holder.Scale = Vector2.Zero;
        holder.ScaleTo(1, GrowSeconds).Eased(Ease.OutBack);
    }

    public void Hide()
    {
        IsOpen = false;
        Owner.SetActive(false);
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.Speaker, this));
}
