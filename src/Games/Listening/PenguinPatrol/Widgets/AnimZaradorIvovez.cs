namespace Pivran.Game.ZaradorIvovez;

/// <summary>A penguin's movements.</summary>
public sealed class AnimZaradorIvovez : WalkerAnimation
{
    [Scene] AnimationReference idle1One, runOne, idleTwo, runTwo;

    protected override bool IsDrawnFacingRight => false;

    protected override void Play(MonsterAnimState state)
    {
        DebugPivran.Log(() => "ChangeAnim");
        var movement = state switch
        {
            MonsterAnimState.Idle => idle1One,
            MonsterAnimState.RunDown => runOne,
            MonsterAnimState.IdleLeft or MonsterAnimState.IdleRight => idleTwo,
            _ => runTwo,
        };
        skeleton.Play(movement, loop: true);
    }
}
