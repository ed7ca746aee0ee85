namespace Pivran.Game.ZezaDeVovo;

/// <summary>The screens of the tree: three for the way up, two that take turns during play, and two for the top.</summary>
public sealed class IntroGameController : Component
{
    const float TIME_MOVE = BoughManager.TIME_MOVE;

    [Scene] TransformController transformController;
    [Scene] TitleCard iconNameGame;
    [Scene] SceneObject canVas1, canVas2, canVas3, canvasScroll1, canvasScroll2, canvasEnd1, canvasEnd2, nest;
    [Scene] SkeletonGraphic animFlag, animLight;

    /// <summary>The screen at or below the middle, and the one that follows it.</summary>
    SceneObject currentScroll, nextScroll;

    /// <summary>Whether the current screen stands at the bottom edge, sharing the view with the next.</summary>
    bool isHalfway;

    /// <summary>Where a screen joins the uppermost one in view.</summary>
    public Vector2 PointAboveScroll => isHalfway ? transformController.PointTopNextIntro : transformController.Above;

    public void FadeOutIcon()
    {
        DebugPivran.Log(() => "FadeOutIcon");
        iconNameGame.FadeTo(0, 0.5f).OnComplete(() => iconNameGame.Owner.SetActive(false));
    }

    public void SetActiveNest(bool isShown) => nest.SetActive(isShown);

    /// <summary>From where it stands, and then out of sight.</summary>
    public Tween MoveCanvas1(Vector2 to, float seconds) =>
        MoveCanvas(canVas1, canVas1.Position, to, seconds, Ease.Linear).OnComplete(() => canVas1.SetActive(false));

    public Tween MoveCanvas2Linear(Vector2 from, Vector2 to, float seconds) =>
        MoveCanvas(canVas2, from, to, seconds, Ease.Linear);

    public Tween MoveCanvas2Cubic(Vector2 from, Vector2 to, float seconds) => MoveCanvas(canVas2, from, to, seconds);

    public Tween MoveCanvas3Linear(Vector2 from, Vector2 to, float seconds) =>
        MoveCanvas(canVas3, from, to, seconds, Ease.Linear);

    public Tween MoveCanvas3Cubic(Vector2 from, Vector2 to, float seconds) => MoveCanvas(canVas3, from, to, seconds);

    public Tween MoveCanvasEnd1Linear(Vector2 from, Vector2 to, float seconds) =>
        MoveCanvas(canvasEnd1, from, to, seconds, Ease.Linear);

    public Tween MoveCanvasEnd1Cubic(Vector2 from, Vector2 to, float seconds) => MoveCanvas(canvasEnd1, from, to, seconds);

    public Tween MoveCanvasEnd2(Vector2 from, Vector2 to, float seconds) => MoveCanvas(canvasEnd2, from, to, seconds);

    /// <summary>Half a screen up the tree.</summary>
    public void ScrollNext()
    {
        isHalfway = !isHalfway;
        if (isHalfway)
        {
            MoveScroll(currentScroll, transformController.Centre, transformController.BottomEdge);
            MoveScroll(nextScroll, transformController.Above, transformController.TopEdge);
            return;
        }

        MoveScroll(currentScroll, transformController.BottomEdge, transformController.Below);
        MoveScroll(nextScroll, transformController.TopEdge, transformController.Centre);
        currentScroll = nextScroll;
        nextScroll = currentScroll == canvasScroll1 ? canvasScroll2 : canvasScroll1;
    }

    /// <summary>Sends the tree away from wherever it stands, as fast as the crown comes in.</summary>
    public Tween ScrollNextLinearEnd()
    {
        var way = transformController.Centre - PointAboveScroll;
        if (isHalfway) MoveAway(nextScroll);
        return MoveAway(currentScroll);

        Tween MoveAway(SceneObject canvas) =>
            MoveCanvas(canvas, canvas.Position, canvas.Position + way, TIME_MOVE, Ease.Linear);
    }

    public void PauseAnimEndGame()
    {
        foreach (var skeleton in (SkeletonGraphic[])[animFlag, animLight])
        {
            skeleton.State.ClearTracks();
            skeleton.Skeleton.SetToSetupPose();
        }
    }

    /// <summary>The last screen of the way up is also the first one that play scrolls away.</summary>
    protected override void OnWake()
    {
        currentScroll = canVas3;
        nextScroll = canvasScroll1;
    }

    static Tween MoveCanvas(SceneObject canvas, Vector2 from, Vector2 to, float seconds, Ease ease = Ease.OutCubic)
    {
        canvas.Position = from;
        return canvas.MoveTo(to, seconds).Eased(ease);
    }

    static void MoveScroll(SceneObject canvas, Vector2 from, Vector2 to) => MoveCanvas(canvas, from, to, TIME_MOVE);
}
