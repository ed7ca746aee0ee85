namespace Pivran.Game.VARirerad;

public sealed class ParticalSystemController : Component
{
    [Scene] ParticleEffect particleEndGame;

    public void StartParticleEndGame()
    {
        particleEndGame.Owner.SetActive(true);
        particleEndGame.Play();
    }
}
