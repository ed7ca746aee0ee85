namespace Pivran.Game.BuildTheBridge;

/// <summary>A piece of the bridge: how it is built, and how it then rests.</summary>
[Scene]
public sealed record BridgeSegment(string AnimationAction, string AnimationNomal);

/// <summary>The rope bridge. Its first sound raises posts and ropes, and the others share the planks among them.</summary>
public sealed class BridgeController : Component
{
    const float ANIMATION_TIME_SCALE = 3;

    [Scene] SkeletonGraphic skeletonGraphic;

    /// <summary>The near rail, behind which Casie runs.</summary>
    [Scene] SceneObject bridgeLayout;

    [Scene] BridgeSegment appearState;
    [Scene] List<BridgeSegment> listAnimationState;

    /// <summary>Played before the bridge is hidden.</summary>
    [Scene] string idle = "idle";

    /// <summary>The five points of the curve across.</summary>
    [Scene] List<SceneObject> controlPoints;

    int lastStep;

    public void TakeDown()
    {
        bridgeLayout.SetActive(false);
        skeletonGraphic.TimeScale = 1;
        if (skeletonGraphic.Owner.ActiveSelf)
            skeletonGraphic.Play(idle)!.Completed += _ => skeletonGraphic.Owner.SetActive(false);
    }

    public void SetUpStepAnimation(int amountBubble) => lastStep = amountBubble - 1;

    public async Task Appear()
    {
        skeletonGraphic.Owner.SetActive(true);
        await Play(appearState.AnimationAction);
        bridgeLayout.SetActive(true);
        await Play(appearState.AnimationNomal);
    }

    /// <summary>Steps count from 1. Each builds as many segments, and the last also those that are left over.</summary>
    public async Task Step(int step)
    {
        var perStep = listAnimationState.Count / lastStep;
        var segments = listAnimationState[(perStep * (step - 1))..(step == lastStep ? listAnimationState.Count : perStep * step)];
        skeletonGraphic.TimeScale = ANIMATION_TIME_SCALE;
        foreach (var segment in segments) await Play(segment.AnimationAction);
        if (segments is [.., var last]) await Play(last.AnimationNomal);
    }

    /// <summary>The world position after that share of the way across.</summary>
    public Vector2 GetPointOnQuarticBezier(float t)
    {
        var points = controlPoints.ConvertAll(point => point.Position);
        while (points.Count > 1)
            points = [.. points.Zip(points.Skip(1), (from, to) => Vector2.Lerp(from, to, Math.Clamp(t, 0, 1)))];
        return points[0];
    }

    Task Play(string animation) => skeletonGraphic.Play(animation)!.UntilCompleted(DestroyToken);
}
