namespace Pivran.Game.PuzzleFun;

/// <summary>A board for pictures of one size, with its pieces and their slots. It can serve several turns.</summary>
public sealed class BoardController : Component
{
    [Scene] Image parentImage;

    /// <summary>The lines along which the picture is cut.</summary>
    [Scene] List<Image> listCross;

    [Scene] ListChildItemController pool;

    Vector2 originPos;

    /// <summary>In the order in which they are scattered, once the intro has shuffled them.</summary>
    public List<ChildItemController> ListChildItem => pool.ListChildItem;

    public List<TargetAnswerController> ListTargetAnswer => pool.ListTargetAnswer;

    public AudioClip? AudioParentImage { get; private set; }

    /// <summary>The whole picture.</summary>
    public SceneObject Picture => parentImage.Owner;

    public bool GetFitBoard(Sprite picture) => picture.Size == Picture.Size;

    /// <summary>Shows the whole picture, with every piece hidden on its empty slot.</summary>
    public void SetUp(Turn turn)
    {
        Owner.SetActive(true);
        AudioParentImage = turn.AudioImage;
        parentImage.Sprite = turn.ParentImage;
        Picture.Scale = Vector2.One;
        Picture.LocalPosition = originPos;
        pool.SetUp(turn.ChildImage);
    }

    /// <summary>Lifts the picture over the black cover.</summary>
    public void SetParentCanvasForParentImage() => Picture.SetParent(Owner.GetInParents<Canvas>()!.Owner);

    public void ResetParentForParentImage() => Picture.SetParent(Owner);

    public Tween ScaleParentImage(float scale, float seconds) => Picture.ScaleTo(scale, seconds).Eased(Ease.Linear);

    public Tween MoveOutParentImage(Vector2 point, float seconds) => Picture.MoveTo(point, seconds).Eased(Ease.Linear);

    public Tween MoveBack(float seconds) => MoveOutParentImage(Owner.ToWorld(originPos), seconds);

    public void FadeJambAndCrossbar(float alpha, float seconds) =>
        listCross.ForEach(line => line.FadeTo(alpha, seconds).Eased(Ease.Linear));

    protected override void OnWake() => originPos = Picture.LocalPosition;
}
