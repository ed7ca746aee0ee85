namespace Pivran.Game.ZaradorIvovez;

/// <summary>A penguin's movements.</summary>
public sealed class AnimZaradorIvovez : WalkerAnimation
{
    protected override bool IsDrawnFacingRight => false;

    protected override void Play(MonsterAnimState state) => skeleton.Play(
        state switch
        {
            MonsterAnimState.Idle => "idle1One",
            MonsterAnimState.RunDown => "runOne",
            MonsterAnimState.IdleLeft or MonsterAnimState.IdleRight => "idleTwo",
            _ => "runTwo",
        },
        loop: true);
}
