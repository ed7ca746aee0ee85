namespace Pivran.Game.PuzzleFun;

/// <summary>A board for pictures of one size. It can serve several turns.</summary>
public sealed class BoardController : Component
{
    [Scene] Image parentImage;

    /// <summary>The places of the pieces, and the lines between them.</summary>
    [Scene] List<Image> listCross;

    Vector2 originPos;

    /// <summary>Shared by its pieces and slots.</summary>
    [Scene] public int TypeBoard { get; set; }

    /// <summary>In the order in which they are scattered, once the intro has shuffled them.</summary>
    public List<ChildItemController> ListChildItem { get; private set; } = [];

    /// <summary>Row by row.</summary>
    public List<TargetAnswerController> ListTargetAnswer { get; private set; } = [];

    public AudioClip? AudioParentImage { get; private set; }

    SceneObject Picture => parentImage.Owner;

    public bool GetFitBoard(Sprite picture) => picture.Size == Picture.Size;

    /// <summary>Shows the whole picture, with every piece hidden on its empty slot.</summary>
    public void SetUp(Turn turn, ListChildItemController pool)
    {
        Owner.SetActive(true);
        AudioParentImage = turn.AudioImage;
        parentImage.Sprite = turn.ParentImage;
        Picture.Scale = Vector2.One;
        Picture.LocalPosition = originPos;
        ListChildItem = pool.GetListChildForBoard(TypeBoard, turn.ChildImage);
        ListTargetAnswer = pool.GetListTargetAnswerForBoard(TypeBoard, turn.ChildImage);
        foreach (var (piece, slot) in ListChildItem.Zip(ListTargetAnswer)) piece.LayOn(slot);
    }

    public void SetActiveParentImage(bool isShown) => Picture.SetActive(isShown);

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
