namespace PivranBase.Guiding;

/// <summary>The picture of the piece that travels with the hand during a drag hint; its template is IconGuide.</summary>
public sealed class IconGuildingController : Component
{
    public void SetPosition(Vector2 position)
    {
        Owner.Position = position;
        Owner.Depth -= Owner.WorldDepth;
    }

    public void SetImage(Sprite? sprite)
    {
        var image = Owner.Require<Image>();
        image.Sprite = sprite;
        image.KeepAspect = true;
    }

    public void SetActiveGuiding(bool isActive) => Owner.SetActive(isActive);
}
