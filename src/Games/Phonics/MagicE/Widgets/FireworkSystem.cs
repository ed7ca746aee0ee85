using PivranBase.Firework;
using PivranBase.Pool;

namespace Pivran.Game.MagicE;

/// <summary>Any number of fireworks at once, from a pool.</summary>
public sealed class FireworkSystem : Component
{
    const float LifeSeconds = 2;

    readonly Pool<FireworkController> pool = new();

    [Scene] FireworkController fireworkController;
    [Scene] int capacity, maxPoolSize;

    public void GetFirework(Vector2 position, Action? onComplete = null)
    {
        var firework = pool.ObjectPool.Get();
        firework.SetParent(Owner);
        firework.Scale(Vector2.One);
        firework.SetPosition(position);
        firework.PlayAnimation(isLoop: false, onStart: null, onComplete);
        Tweens.After(LifeSeconds, () => pool.ObjectPool.Release(firework)).For(Owner);
    }

    protected override void OnWake() => pool.Init(fireworkController, capacity, maxPoolSize);
}
