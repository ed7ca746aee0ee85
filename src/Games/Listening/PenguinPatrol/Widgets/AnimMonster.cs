namespace Pivran.Game.ZaradorIvovez;

public sealed class AnimMonster : WalkerAnimation
{
    [Scene] AnimationReference runStartOne, idleOne, idleTwo, runTwo;

    protected override bool IsDrawnFacingRight => true;

    public void StartAnimationIdleEnd() => skeleton.Play(idleOne);

    protected override void Play(MonsterAnimState state)
    {
        var movement = state switch
        {
            MonsterAnimState.Idle => idleOne,
            MonsterAnimState.RunDown => runStartOne,
            MonsterAnimState.IdleLeft or MonsterAnimState.IdleRight => idleTwo,
            _ => runTwo,
        };
        skeleton.TimeScale = state is MonsterAnimState.RunLeft or MonsterAnimState.RunRight ? 1.2f : 1;
        skeleton.Play(movement, loop: true);
    }
}
