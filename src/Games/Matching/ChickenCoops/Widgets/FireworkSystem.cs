using PivranBase.Firework;
using PivranBase.Pool;

namespace Pivran.Game.RurazirAzEdor;

/// <summary>As many fireworks at once as are asked for.</summary>
public sealed class FireworkSystem : Component
{
    const float SecondsInUse = 2, FireworkScale = 1.3f;

    readonly Pool<FireworkController> pool = new();

    [Scene] FireworkController fireworkController;
    [Scene] int capacity, maxPoolSize;

    public void GetFirework(Vector2 position)
    {
        var firework = pool.ObjectPool.Get();
        firework.SetParent(Owner);
        firework.Scale(new Vector2(FireworkScale));
        firework.Burst(position);
        Tweens.After(SecondsInUse, () => pool.ObjectPool.Release(firework)).For(Owner);
    }

    protected override void OnStart() => pool.Init(fireworkController, capacity, maxPoolSize);
}
