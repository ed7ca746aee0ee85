namespace Pivran.Game.HatchingEggs;

/// <summary>One pallet of straw with its egg, or the chick that came out of it.</summary>
public sealed class ChickenController : Component
{
    [Scene] SkeletonGraphic animChick;
    [Scene] AnimationReference chickIdle, eggIdle, eggChicken, jump, idelRun, run;

    /// <summary>World positions of chick and pallet while they wait out of view.</summary>
    public Vector2 OriginPosChicken { get; private set; }

    public Vector2 OriginPosPallet { get; private set; }

    /// <summary>The egg hatches, and the chick sits there.</summary>
    public void PlayAnimEggChicken()
    {
        animChick.Play(eggChicken);
        animChick.Queue(chickIdle, loop: true);
    }

    public void PlayAnimEggIdle() => animChick.Play(eggIdle, loop: true);

    public void PlayAnimJump() => animChick.Play(jump, loop: true)!.TrackTime = Chance.Value;

    public void PlayAnimRun()
    {
        animChick.Play(idelRun);
        animChick.Queue(run, loop: true);
    }

    public void MoveAnimChick(Vector2 position, float seconds) =>
        animChick.Owner.MoveTo(position, seconds).Eased(Ease.Linear);

    public void MoveBackPallet(float seconds) => Owner.MoveTo(OriginPosPallet, seconds).Eased(Ease.Linear);

    public void SetupOriginPosChickenAndPallet()
    {
        OriginPosChicken = animChick.Owner.Position;
        OriginPosPallet = Owner.Position;
    }

    public void SetPositionToOriginPosChickenAndPallet()
    {
        Owner.Position = OriginPosPallet;
        animChick.Owner.Position = OriginPosChicken;
    }
}
