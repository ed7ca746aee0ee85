namespace Pivran.Game.HatchingEggs;

/// <summary>One pallet of straw with its egg, or the chick that came out of it.</summary>
public sealed class ChickenController : Component
{
    [Scene] SkeletonGraphic animChick;
    [Scene] AnimationReference chickIdle, eggIdle, eggChicken, jump, idelRun, run;

    /// <summary>Where the chick sits on its pallet.</summary>
    Vector2 seat;

    /// <summary>The world position where it waits out of view.</summary>
    public Vector2 OriginPosPallet { get; set; }

    public bool IsHatched { get; private set; }

    public void PlayAnimEggChicken()
    {
        IsHatched = true;
        animChick.Play(eggChicken);
        animChick.Queue(chickIdle, loop: true);
    }

    public void PlayAnimJump() => animChick.Play(jump, loop: true)!.TrackTime = Chance.Value;

    /// <summary>The chick runs off at its own height, while the pallet slides away under it.</summary>
    public void RunOff(Vector2 position, float seconds)
    {
        animChick.Play(idelRun);
        animChick.Queue(run, loop: true);
        animChick.Owner.SetParent(Owner.Parent);
        animChick.Owner.MoveTo(position, seconds).Eased(Ease.Linear);
        Owner.MoveTo(OriginPosPallet, 0.5f).Eased(Ease.Linear);
    }

    public void BecomeEgg()
    {
        IsHatched = false;
        animChick.Owner.SetParent(Owner);
        animChick.Owner.SiblingIndex = 1;
        animChick.Owner.LocalPosition = seat;
        animChick.Play(eggIdle, loop: true);
    }

    protected override void OnWake() => seat = animChick.Owner.LocalPosition;
}
