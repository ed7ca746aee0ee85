namespace Pivran.Game.ZodaroviRizu;

/// <summary>One crossing: a shore, three stepping stones and an island, which slide to the left as Rezoda advances.</summary>
public sealed class IlandController : Component
{
    [Scene] SceneObject ObjFish, ObjFish2, ObjBlink, ObjLaplanh, ObjectAllIland, PointLimitLeft, PointMidMap, openChest;
    [Scene] FadeOutDisable lid;

    /// <summary>The scenery that comes with the first, second and third round.</summary>
    [Scene] List<CrossingPiece> listAnim1, listAnim2, listAnim3;

    /// <summary>Where Rezoda begins, then where each stone lands, then the island.</summary>
    [Scene] List<SceneObject> listPointMove;

    int currentPointIndex;

    [Scene] public List<StoneInBeach> ListStone { get; set; }

    public SceneObject GetPointN(int index) => listPointMove[index];

    public float GetPointXLimit() => PointLimitLeft.Position.X;

    public float GetPointXMid() => PointMidMap.Position.X;

    public void SetTrueFish() => ObjFish.SetActive(true);

    public void SetTrueFish2() => ObjFish2.SetActive(true);

    public void SetTrueBlink() => ObjBlink.SetActive(true);

    public void SetTrueLaplanh() => ObjLaplanh.SetActive(true);

    public void OpenTreasure()
    {
        lid.Fade();
        openChest.SetActive(true);
        SetTrueBlink();
        SetTrueLaplanh();
    }

    public void StateAnimRound1()
    {
        UnActiveAllAnimTween();
        Show(listAnim1, true);
    }

    public void StateAnimRound2()
    {
        Show(listAnim2, true);
        Show(listAnim3, false);
    }

    public void StateAnimRound3() => Show(listAnim3, true);

    public void UnActiveAllAnimTween()
    {
        Show(listAnim1, false);
        Show(listAnim2, false);
        Show(listAnim3, false);
    }

    public void IlandInit()
    {
        currentPointIndex = 0;
        ObjectAllIland.Position = ObjectAllIland.Position with { X = XForCurrentPoint() };
    }

    /// <summary>Slides on by one point, and fades the scenery of the round that is left.</summary>
    public Tween IlandMoveNextRound(float seconds)
    {
        List<CrossingPiece>[] decorations = [listAnim1, listAnim2, listAnim3];
        decorations.ElementAtOrDefault(currentPointIndex)?.ForEach(piece => piece.StopMove());
        currentPointIndex = Math.Min(currentPointIndex + 1, listPointMove.Count - 1);
        return ObjectAllIland.MoveXTo(XForCurrentPoint(), seconds).Eased(Ease.InOutSine);
    }

    static void Show(List<CrossingPiece> pieces, bool isShown) => pieces.ForEach(piece => piece.Owner.SetActive(isShown));

    float XForCurrentPoint() => ObjectAllIland.Position.X + GetPointXLimit() - GetPointN(currentPointIndex).Position.X;
}
