namespace Pivran.Game.DizeduvOzaruvazUvur;

/// <summary>A chequered flag that sweeps across and hides a change of scene.</summary>
public sealed class AnimTransitionController : Component
{
    const string IN = "In";

    [Scene] SkeletonGraphic transition;

    public void PlayAnimTransition()
    {
        Owner.SetActive(true);
        transition.Play(IN)?.Completed += _ => Owner.SetActive(false);
    }
}
