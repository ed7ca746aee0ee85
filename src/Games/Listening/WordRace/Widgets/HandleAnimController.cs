namespace Pivran.Game.DizeduvOzaruvazUvur;

/// <summary>Pip in the balloon, the arrow over the child's runner, the start lights and Fin with the flag.</summary>
public sealed class HandleAnimController : Component
{
    const string ARROW = "arrow";

    [Scene] SkeletonGraphic pip, arrow, signalLights, fin;

    public void PlayAnimPip(string movement, string? then = null) => pip.PlayThenLoop(movement, then);

    public void PlayAnimArrow()
    {
        arrow.Owner.SetActive(true);
        arrow.Play(ARROW, loop: true);
    }

    public void HideArrow() => arrow.Owner.SetActive(false);

    public void ActiveSignalLight() => signalLights.Owner.SetActive(true);

    public TrackEntry PlayAnimSignalLights(string step) => signalLights.Play(step)!;

    public void SetActiveFin(bool isActive) => fin.Owner.SetActive(isActive);
}
