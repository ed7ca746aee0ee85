namespace Pivran.Game.DiamondSeeker;

/// <summary>The picture, in a short frame or a long one.</summary>
public sealed class QuestionController : Component
{
    const float TIME_MOVE = 0.8f;

    [Scene] SceneObject transformStart, transformTarget, objectImgShort, objectImgLong;
    [Scene] Image imageShort, imageLong;

    public void SetUpImgShort(Sprite? picture)
    {
        objectImgLong.SetActive(false);
        objectImgShort.SetActive(true);
        imageShort.Sprite = picture;
    }

    public void SetUpImgLong(Sprite? picture)
    {
        objectImgShort.SetActive(false);
        objectImgLong.SetActive(true);
        imageLong.Sprite = picture;
    }

    public void SetStartPositon()
    {
        Owner.Position = transformStart.Position;
        Owner.SetActive(true);
    }

    public Tween MoveQuestionTarget() => Owner.MoveTo(transformTarget.Position, TIME_MOVE).Eased(Ease.InCubic);

    /// <summary>It vanishes at once.</summary>
    public void FadeOutQuestion() => Owner.SetActive(false);
}
