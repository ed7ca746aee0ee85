using PivranBase.Guiding;

namespace Pivran.Game.CatPuzzle;

/// <summary>The see-through card that the guiding hand carries. On its way it grows and straightens like a real one.</summary>
public sealed class FadeGuidingController : Component
{
    [Scene] Image imageFadeGuiding;
    [Scene] Text textAns;

    public void SetSpriteGuiding(ButtonAnswerController card)
    {
        imageFadeGuiding.Sprite = card.Picture;
        textAns.Value = card.Word.TextWord;
        Owner.Rotation = card.Owner.Rotation;
        new Sequence().Wait(1)
            .Then(Owner.ScaleTo(ButtonAnswerController.CarriedScale, 2).Eased(Ease.OutCubic))
            .With(Owner.RotateTo(0, 2).Eased(Ease.OutCubic))
            .For(Owner);
    }
}
