namespace Pivran.Game.DozurudaDerOvover;

/// <summary>The victory panel.</summary>
public sealed class EndgameController : Component
{
    const float SecondsPerTurn = 6;

    [Scene] SceneObject back, textVictory;
    [Scene] ZurEndGameController zur;
    [Scene] ParticleEffect particle;

    public Task ActiveEndGame(CancellationToken cancel)
    {
        Owner.SetActive(true);
        back.RotateTo(360, SecondsPerTurn).Eased(Ease.Linear).Looped(Tween.Forever, LoopMode.AddOn).KilledOnDisable(back);
        textVictory.ScaleTo(1, 1).Eased(Ease.OutCubic);
        particle.Play();
        return zur.AnimHappyEndGame(cancel);
    }
}
