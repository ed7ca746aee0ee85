namespace Pivran.Game.ZerizOroRido;

public sealed class AnimZurController : Component
{
    [Scene] SkeletonGraphic max;

    public void JumpIn()
    {
        Owner.SetActive(true);
        max.Play("jumpIn");
    }

    public void PlayAnim(string movement, bool loop, Action? onComplete = null) =>
        max.Play(movement, loop)?.Completed += _ => onComplete?.Invoke();
}
