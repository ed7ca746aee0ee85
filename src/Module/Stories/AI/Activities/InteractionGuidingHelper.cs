using PivranBase.Guiding;

namespace Pivran.Manager.Story.AIStory;

/// <summary>Lets the hand point at something once the child has not pressed anywhere for a while.</summary>
public sealed class InteractionGuidingHelper : Component
{
    const float IdleSeconds = 7;

    /// <summary>So many presses put the hand off. Who goes on tapping beside the target needs it most.</summary>
    const int MostDelays = 2;

    [Scene] GuidingController guidingController;

    SceneObject? currentTarget;
    Vector2 place;
    int delays;

    /// <param name="at">Where to tap, in shares of the target's width and height. Usually at the middle of its right edge.</param>
    public void StartGuiding(SceneObject target, Vector2? at = null)
    {
        place = at ?? new(1, 0.5f);
        delays = 0;
        WaitAnew(target);
    }

    public void StopGuiding()
    {
        currentTarget = null;
        StopAllRoutines();
        if (guidingController.IsLive) guidingController.HideTap(() => guidingController.SetActive(false));
        else if (!guidingController.IsMissing()) guidingController.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (Input.PrimaryWentDown && currentTarget is not null && delays++ < MostDelays) WaitAnew(currentTarget);
    }

    protected override void OnDisable() => StopGuiding();

    void WaitAnew(SceneObject target)
    {
        StopGuiding();
        currentTarget = target;
        StartRoutine(ShowHandWhenIdle(target));
    }

    IEnumerator<Yield> ShowHandWhenIdle(SceneObject target)
    {
        yield return Yield.Seconds(IdleSeconds);
        ShowHandAtTarget(target);
    }

    void ShowHandAtTarget(SceneObject target)
    {
        guidingController.SetActive(true);
        guidingController.Owner.MoveToFront();
        guidingController.Tap(target.WorldBounds.PointAt(place));
    }
}
