namespace Pivran.Game.DozurudaDerOvover;

/// <summary>The victory panel.</summary>
public sealed class EndgameController : Component
{
    const float SecondsPerTurn = 6;

    [Scene] SceneObject back, victory, TextVictory;
    [Scene] ZurEndGameController Zur;
    [Scene] ParticleEffect particle;

    public Task ActiveEndGame(CancellationToken cancel)
    {
        victory.SetActive(true);
        particle.Play();
        return Zur.AnimHappyEndGame(cancel);
    }

    protected override void OnEnable()
    {
        Rotate();
        Scale();
    }

    void Rotate() =>
        back.RotateTo(360, SecondsPerTurn).Eased(Ease.Linear).Looped(Tween.Forever, LoopMode.AddOn).KilledOnDisable(back);

    void Scale() => TextVictory.ScaleTo(1, 1).Eased(Ease.OutCubic);
}
