namespace Pivran.PivranGo.BERS01BrickLayer;

public sealed class BERS01Brick : Component
{
    [Scene] Sprite roundedImageLeft, roundedImageRight, sharpImage, roundedImage;
    [Scene] Image imageMain;

    public void SetShape(bool roundedLeft, bool roundedRight) => imageMain.Sprite = (roundedLeft, roundedRight) switch
    {
        (true, true) => roundedImage,
        (true, false) => roundedImageLeft,
        (false, true) => roundedImageRight,
        _ => sharpImage,
    };
}
