namespace Pivran.Game.LetMakeFirework;

/// <summary>The easel for the question's picture.</summary>
public sealed class BoardController : Component
{
    [Scene] Image dataImgae;

    /// <summary>Without a picture the board is hidden.</summary>
    public void SetDataImage(Sprite? picture)
    {
        dataImgae.Sprite = picture;
        Owner.SetActive(picture is not null);
    }
}
