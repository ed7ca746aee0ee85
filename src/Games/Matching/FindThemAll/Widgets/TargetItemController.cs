namespace Pivran.Game.FunQuizzesSortingTwo;

/// <summary>A place in the basket.</summary>
public sealed class TargetItemController : Component
{
    [Scene] Image imageItem;

    /// <summary>A picture lies in it.</summary>
    public bool IsUsed { get; set; }

    public void SetImageItem(Sprite? picture) => imageItem.Sprite = picture;

    public void SetActive(bool isActive)
    {
        Owner.SetActive(isActive);
        if (isActive) Owner.PunchScale(0.25f, 0.4f, vibrato: 3, elasticity: 0.5f);
    }
}
