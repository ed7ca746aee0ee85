namespace Pivran.Game.DizeduvOzaruvazUvur;

/// <summary>A runner.</summary>
public sealed class CharacterController : Component
{
    [Scene] SkeletonGraphic spineCharacter;

    /// <summary>The number that its card on the first screen has too.</summary>
    [Scene] public int Character { get; private set; }

    /// <summary>It is the child's runner.</summary>
    public bool IsChoose { get; set; }

    public int Rank { get; set; }

    public void PlayAnimation(string movement, string? then = null) => spineCharacter.PlayThenLoop(movement, then);

    /// <summary>Replaces the move under way.</summary>
    public Tween MoveTo(Vector2 position, float seconds, Ease ease)
    {
        Owner.KillTweens();
        return Owner.MoveTo(position, seconds).Eased(ease);
    }
}
