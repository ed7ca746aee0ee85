using PivranBase.Observer;

namespace Pivran.Game.ZerizOroRido;

/// <summary>Says the word of the card that it stands on.</summary>
public sealed class ButtonSpeakerController : GameButton
{
    const float GrowSeconds = 0.35f;

    public AudioClip? AudioWord { get; set; }

    public bool IsCorrect { get; set; }

    /// <summary>It grows as it comes, and is closed when it goes.</summary>
    public void SetActive(bool isActive)
    {
        Owner.SetActive(isActive);
        if (!isActive)
        {
            IsOpen = false;
            return;
        }

        // The button's own scale answers the finger, so its holder grows.
        var holder = Owner.Parent!;
        holder.Scale = Vector2.Zero;
        holder.ScaleTo(1, GrowSeconds).Eased(Ease.OutBack);
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.Speaker, this));
}
