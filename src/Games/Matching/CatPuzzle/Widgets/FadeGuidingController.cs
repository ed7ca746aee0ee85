namespace Pivran.Game.CatPuzzle;

/// <summary>The see-through card that the guiding hand carries. On its way it grows and straightens like a real one.</summary>
public sealed class FadeGuidingController : Component
{
    [Scene] Image imageFadeGuiding;
    [Scene] Text textAns;

    public void SetSpriteGuiding(Sprite? sprite, string text)
    {
        imageFadeGuiding.Sprite = sprite;
        textAns.Value = text;
    }

    public void StraightenFrom(float rotation)
    {
        Owner.Rotation = rotation;
        new Sequence().Wait(1)
            .Then(Owner.ScaleTo(ButtonAnswerController.CarriedScale, 2).Eased(Ease.OutCubic))
            .With(Owner.RotateTo(0, 2).Eased(Ease.OutCubic))
            .For(Owner);
    }
}
