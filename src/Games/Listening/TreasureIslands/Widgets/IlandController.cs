namespace Pivran.Game.ZodaroviRizu;

/// <summary>One crossing: a shore, three stepping stones and an island, which slide to the left as Rezoda advances.</summary>
public sealed class IlandController : Component
{
    [Scene] SceneObject objectAllIland, pointLimitLeft, pointMidMap, objFish, objFish2, objBlink, objLaplanh, openChest;
    [Scene] FadeOutDisable lid;

    /// <summary>The scenery that comes with the first, second and third round.</summary>
    [Scene] List<CrossingPiece> listAnim1, listAnim2, listAnim3;

    /// <summary>Where Rezoda begins, then where each stone lands, then the island.</summary>
    [Scene] List<SceneObject> listPointMove;

    int currentPointIndex;

    [Scene] public List<StoneInBeach> ListStone { get; set; }

    List<CrossingPiece>[] Decorations => [listAnim1, listAnim2, listAnim3];

    public Vector2 GetPointN(int index) => listPointMove[index].Position;

    public float GetPointXLimit() => pointLimitLeft.Position.X;

    public float GetPointXMid() => pointMidMap.Position.X;

    public void SetTrueFish() => objFish.SetActive(true);

    public void SetTrueFish2() => objFish2.SetActive(true);

    public void OpenTreasure()
    {
        lid.Fade();
        openChest.SetActive(true);
        objBlink.SetActive(true);
        objLaplanh.SetActive(true);
    }

    public void IlandInit()
    {
        currentPointIndex = 0;
        objectAllIland.Position = objectAllIland.Position with { X = XForCurrentPoint() };
        ShowDecorations(round: 0);
    }

    /// <summary>Shows the round's scenery and hides that of later rounds.</summary>
    public void ShowDecorations(int round)
    {
        for (var index = round; index < Decorations.Length; index++)
            foreach (var piece in Decorations[index]) piece.Owner.SetActive(index == round);
    }

    /// <summary>Slides on by one point, and fades the scenery of the round that is left.</summary>
    public Tween IlandMoveNextRound(float seconds)
    {
        Decorations.ElementAtOrDefault(currentPointIndex)?.ForEach(piece => piece.StopMove());
        currentPointIndex = Math.Min(currentPointIndex + 1, listPointMove.Count - 1);
        return objectAllIland.MoveXTo(XForCurrentPoint(), seconds).Eased(Ease.InOutSine);
    }

    float XForCurrentPoint() => objectAllIland.Position.X + GetPointXLimit() - GetPointN(currentPointIndex).X;
}
