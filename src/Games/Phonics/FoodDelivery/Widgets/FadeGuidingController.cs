using PivranBase.Guiding;

namespace Pivran.Game.FoodDelivery;

/// <summary>The see-through food that the guiding hand carries.</summary>
public sealed class FadeGuidingController : Component
{
    [Scene] Image imageFadeGuiding;

    public void SetSpriteGuiding(Sprite? picture)
    {
        imageFadeGuiding.Sprite = picture;
        imageFadeGuiding.SetNativeSize();
    }
}
