using PivranBase.Observer;

namespace Pivran.Game.ChooseAnOption;

/// <summary>A card with a picture.</summary>
public sealed class ButtonAnswerController : AnswerButton
{
    [Scene] Image answer, background, mask;

    public void SetAnswer(Sprite? picture) => answer.Sprite = picture;

    public void SetIamgeBackAndMask(AnswerConfig look)
    {
        background.Sprite = look.Background;
        mask.Sprite = look.Mask;
        mask.Owner.Size = look.Mask.Size;
    }

    public Task Popup(float scale, float seconds, CancellationToken cancel) =>
        ScaleTo(scale, seconds, Ease.InOutBack).Await(cancel);

    public Task ShakeButton(CancellationToken cancel) => Shake(0.5f, strength: 90).Await(cancel);

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.Answer, this));
}
