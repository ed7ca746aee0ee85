namespace Pivran.Game.BuildTheBridge;

/// <summary>A piece of the bridge: how it is built, and how it then rests.</summary>
[Scene]
public sealed record AnimationState(string AnimationAction, string AnimationNomal);

/// <summary>The rope bridge. Its first sound raises posts and ropes, and the others share the planks among them.</summary>
public sealed class BridgeController : Component
{
    const float ANIMATION_TIME_SCALE = 3;

    [Scene] SkeletonGraphic skeletonGraphic;

    /// <summary>The near rail, behind which Casie runs.</summary>
    [Scene] SceneObject bridgeLayout;

    [Scene] AnimationState appearState;
    [Scene] List<AnimationState> listAnimationState;

    /// <summary>Played before the bridge is hidden.</summary>
    [Scene] string idle = "idle";

    /// <summary>The five points of the curve across.</summary>
    [Scene] List<SceneObject> controlPoints;

    int amountBubble, amountAnimationPerStep;

    /// <summary>It is taken down before it is hidden.</summary>
    public void SetActive(bool isActive)
    {
        var bridge = skeletonGraphic.Owner;
        if (isActive) bridge.SetActive(true);
        else if (bridge.ActiveSelf) skeletonGraphic.Play(idle)!.Completed += _ => bridge.SetActive(false);
    }

    public void SetActiveLayout(bool isActive) => bridgeLayout.SetActive(isActive);

    public void SetTimeScale(float pace) => skeletonGraphic.TimeScale = pace;

    public void SetUpStepAnimation(int amountBubble)
    {
        this.amountBubble = amountBubble;
        amountAnimationPerStep = listAnimationState.Count / (amountBubble - 1);
    }

    public async Task Appear()
    {
        SetActive(true);
        await Play(appearState.AnimationAction);
        SetActiveLayout(true);
        await Play(appearState.AnimationNomal);
    }

    /// <summary>Steps count from 1. Each builds as many segments, and the last also those that are left over.</summary>
    public async Task Step(int step)
    {
        var end = step == amountBubble - 1 ? listAnimationState.Count : amountAnimationPerStep * step;
        var segments = listAnimationState[(amountAnimationPerStep * (step - 1))..end];
        SetTimeScale(ANIMATION_TIME_SCALE);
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
