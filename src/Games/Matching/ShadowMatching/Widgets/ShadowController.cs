using PivranBase.Observer;

namespace Pivran.Game.ShadowMatching;

/// <summary>A picture's outline on the lit screen.</summary>
public sealed class ShadowController : DropTarget
{
    const float GrowSeconds = 0.5f;

    [Scene] Image shadow;

    Tween? fading;

    public int ID { get; private set; }

    public void SetData(Shadow word)
    {
        ID = word.Id;
        IsUsed = false;
        fading?.Kill();
        shadow.Sprite = word.Sprite;
        shadow.Color = shadow.Color.WithAlpha(1);
        shadow.Owner.Scale = Vector2.Zero;
        shadow.Owner.ScaleTo(1, GrowSeconds).Eased(Ease.InOutSine);
    }

    public void Cover(float fadeSeconds)
    {
        IsUsed = true;
        fading = shadow.FadeTo(0, fadeSeconds).Eased(Ease.Linear);
    }

    public void OnClick()
    {
        shadow.Owner.KillTweens();
        shadow.Owner.Scale = Vector2.One;
        shadow.Owner.PunchScale(0.08f, 0.3f, vibrato: 3);
        ObserverManager.TriggerEvent(new AnswerChannel(AnswerStatus.Click));
    }
}
