using PivranBase.Observer;

namespace Pivran.XQ5.BEPS02FlyingOwls;

/// <summary>The sentence's picture, which waits above the screen.</summary>
public sealed class BarImageController : Component
{
    [Scene] Image data;
    [Scene] SceneObject pointMoveIn;

    Vector2 originPos;

    public void SetData(Sprite? picture) => data.Sprite = picture;

    public Tween MoveIn(float seconds) => Owner.MoveTo(pointMoveIn.Position, seconds).Eased(Ease.Linear);

    public void MoveOut(float seconds) => Owner.MoveLocalTo(originPos, seconds).Eased(Ease.Linear);

    protected override void OnWake() => originPos = Owner.LocalPosition;
}

[Requires(typeof(CanvasGroup))]
public sealed class LogoGameController : Component
{
    public Tween FadeOut(float seconds) =>
        Owner.Require<CanvasGroup>().FadeTo(0, seconds).Eased(Ease.Linear).OnComplete(() => Owner.SetActive(false));
}

/// <summary>Asks for the sentence to be read again.</summary>
public sealed class LoudSpeakerController : GameButton
{
    public AudioClip? AudioQuestion { get; set; }

    protected override void OnClick() => ObserverManager.TriggerEvent(new ButtonLoudChannel(this));
}
