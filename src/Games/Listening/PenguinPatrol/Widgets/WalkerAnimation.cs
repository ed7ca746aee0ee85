namespace Pivran.Game.ZaradorIvovez;

public enum MonsterAnimState { Idle, IdleLeft, IdleRight, RunLeft, RunRight, RunDown }

/// <summary>
/// How the monster and the penguins look as they walk: from the front on the way down, otherwise from the side.
/// </summary>
public abstract class WalkerAnimation : Component
{
    [Scene] protected SkeletonGraphic skeleton;

    public MonsterAnimState State { get; private set; }

    protected abstract bool IsDrawnFacingRight { get; }

    /// <summary>Without a direction it stands, facing the way it last ran.</summary>
    public void ChangeAnimStateBasedOnDirection(Vector2 direction) => ChangeAnimState(direction switch
    {
        { X: 0, Y: 0 } => State switch
        {
            MonsterAnimState.IdleLeft or MonsterAnimState.RunLeft => MonsterAnimState.IdleLeft,
            MonsterAnimState.IdleRight or MonsterAnimState.RunRight => MonsterAnimState.IdleRight,
            _ => MonsterAnimState.Idle,
        },
        _ when -direction.Y > Math.Abs(direction.X) => MonsterAnimState.RunDown,
        { X: < 0 } => MonsterAnimState.RunLeft,
        _ => MonsterAnimState.RunRight,
    });

    public void ChangeAnimState(MonsterAnimState state)
    {
        if (state == State) return;
        State = state;
        var isMirrored = IsDrawnFacingRight
            ? state is MonsterAnimState.IdleLeft or MonsterAnimState.RunLeft
            : state is MonsterAnimState.IdleRight or MonsterAnimState.RunRight;
        Owner.Scale = Vector2.Abs(Owner.Scale) * new Vector2(isMirrored ? -1 : 1, 1);
        Play(state);
    }

    protected abstract void Play(MonsterAnimState state);
}
