namespace Pivran.Game.LetMakeFirework;

/// <summary>The easel for the question's picture.</summary>
public sealed class BoardController : Component
{
    [Scene] Image dataImgae;

    public void SetDataImage(Sprite? picture) => dataImgae.Sprite = picture;

    public void SetActive(bool isActive) => Owner.SetActive(isActive);
}
