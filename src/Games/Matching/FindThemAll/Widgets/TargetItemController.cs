namespace Pivran.Game.FunQuizzesSortingTwo;

/// <summary>A place in the basket.</summary>
public sealed class TargetItemController : Component
{
    [Scene] Image imageItem;

    public bool IsUsed { get; private set; }

    public void Fill(Sprite? picture)
    {
        IsUsed = true;
        imageItem.Sprite = picture;
        Owner.SetActive(true);
        Owner.PunchScale(0.25f, 0.4f, vibrato: 3, elasticity: 0.5f);
    }

    public void Clear()
    {
        IsUsed = false;
        Owner.SetActive(false);
    }
}
