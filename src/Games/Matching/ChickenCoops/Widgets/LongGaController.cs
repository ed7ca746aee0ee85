namespace Pivran.Game.RurazirAzEdor;

/// <summary>The feathers that fly when a hen of their colour is picked up.</summary>
public sealed class LongGaController : Component
{
    [Scene] ParticleEffect longGa;

    [Scene] public ChickenType Type { get; set; } = ChickenType.Brown;

    public void PlayAnimation(SceneObject point)
    {
        longGa.Stop(clear: true);
        Owner.Position = point.Position;
        longGa.Play();
    }
}
