using PivranBase.Observer;

namespace Pivran.Game.DizeduvOzaruvazUvur;

/// <summary>A runner's card on the first screen.</summary>
public sealed class ChooseCharacterController : GameButton
{
    const float MoveDistance = 16, PressSeconds = 0.1f;

    [Scene] SceneObject imageFrouground;

    [Scene] public int Character { get; private set; }

    protected override bool CanBeCarried => true;

    protected override void OnClick()
    {
        var originalY = imageFrouground.AnchoredPosition.Y;
        new Sequence()
            .Then(imageFrouground.MoveAnchoredYTo(originalY - MoveDistance, PressSeconds).Eased(Ease.OutBounce))
            .Then(imageFrouground.MoveAnchoredYTo(originalY, PressSeconds).Eased(Ease.InBounce))
            .For(Owner);
        ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.ChooseCharacter, this));
    }
}
