namespace Pivran.Game.ZezaDeVovo;

/// <summary>The screens of the tree: three for the way up, two that take turns during play, and two for the top.</summary>
public sealed class IntroGameController : Component
{
    [Scene] TransformController transformController;
    [Scene] TitleCard iconNameGame;
    [Scene] SceneObject canVas1, canVas2, canVas3, canvasScroll1, canvasScroll2, canvasEnd1, canvasEnd2, nest;
    [Scene] SkeletonGraphic animFlag, animLight;

    /// <summary>The screen at or below the middle, and the one that follows it.</summary>
    SceneObject currentScroll, nextScroll;

    /// <summary>Whether the current screen stands at the bottom edge, sharing the view with the next.</summary>
    bool isHalfway;

    TransformController Heights => transformController;

    public void FadeOutIcon() => iconNameGame.FadeTo(0, 0.5f).OnComplete(() => iconNameGame.Owner.SetActive(false));

    public Tween LeaveTheGround()
    {
        Heights.Step(canVas1, ScrollPoint.Below, ease: Ease.Linear).OnComplete(() => canVas1.SetActive(false));
        Heights.Step(canVas2, ScrollPoint.Above, ScrollPoint.Centre, ease: Ease.Linear);
        return Heights.Step(canVas3, ScrollPoint.TwoScreensAbove, ScrollPoint.Above, ease: Ease.Linear);
    }

    public Tween ReachFirstBough(float seconds)
    {
        Heights.Step(canVas2, ScrollPoint.Below, seconds).OnComplete(() => canVas2.SetActive(false));
        return Heights.Step(canVas3, ScrollPoint.Centre, seconds);
    }

    /// <summary>Half a screen up the tree.</summary>
    public void ScrollNext()
    {
        isHalfway = !isHalfway;
        if (isHalfway)
        {
            Heights.Step(currentScroll, ScrollPoint.BottomEdge);
            Heights.Step(nextScroll, ScrollPoint.Above, ScrollPoint.TopEdge);
            return;
        }

        Heights.Step(currentScroll, ScrollPoint.Below);
        Heights.Step(nextScroll, ScrollPoint.Centre);
        currentScroll = nextScroll;
        nextScroll = currentScroll == canvasScroll1 ? canvasScroll2 : canvasScroll1;
    }

    /// <summary>Scrolls on from wherever the tree stands, through the crown to the nest on top.</summary>
    public async Task ReachTheTop(CancellationToken cancel)
    {
        nest.SetActive(true);
        Heights.Step(currentScroll, isHalfway ? ScrollPoint.TwoScreensBelow : ScrollPoint.Below, ease: Ease.Linear);
        if (isHalfway) Heights.Step(nextScroll, ScrollPoint.Below, ease: Ease.Linear);
        Heights.Step(canvasEnd2, ScrollPoint.TwoScreensAbove, ScrollPoint.Above);
        var crown = isHalfway ? ScrollPoint.FarAbove : ScrollPoint.Above;
        await Heights.Step(canvasEnd1, crown, ScrollPoint.Centre, ease: Ease.Linear).Await(cancel);

        Heights.Step(canvasEnd1, ScrollPoint.Below);
        await Heights.Step(canvasEnd2, ScrollPoint.Centre).Await(cancel);
    }

    public void PauseAnimEndGame()
    {
        foreach (var skeleton in (SkeletonGraphic[])[animFlag, animLight])
        {
            skeleton.State.ClearTracks();
            skeleton.Skeleton.SetToSetupPose();
        }
    }

    protected override void OnWake()
    {
        currentScroll = canVas3;
        nextScroll = canvasScroll1;
    }
}
