namespace Pivran.Game.DiamondSeeker;

/// <summary>The picture, in a square frame or a wide one.</summary>
public sealed class QuestionController : Component
{
    const float TIME_MOVE = 0.8f;

    /// <summary>Only a picture of exactly this size gets the wide frame.</summary>
    static readonly Vector2 LongPicture = new(1512, 900);

    [Scene] SceneObject transformStart, transformTarget, objectImgShort, objectImgLong;
    [Scene] Image imageShort, imageLong;

    public void SetUp(Sprite? picture)
    {
        var isLong = picture?.Size == LongPicture;
        objectImgLong.SetActive(isLong);
        objectImgShort.SetActive(!isLong);
        (isLong ? imageLong : imageShort).Sprite = picture;
        Owner.Position = transformStart.Position;
        Owner.SetActive(true);
    }

    public void MoveQuestionTarget() => Owner.MoveTo(transformTarget.Position, TIME_MOVE).Eased(Ease.InCubic);

    public void FadeOutQuestion() => Owner.SetActive(false);
}
