using PivranBase.Firework;
using PivranBase.Pool;

namespace Pivran.Game.FunMazes;

/// <summary>As many fireworks at once as a quick finger needs. Its own scale sets their size.</summary>
public sealed class FireworkSystemController : Component
{
    readonly Pool<FireworkController> poolFirework = new();

    [Scene] FireworkController firework;
    [Scene] int capacity = 2, maxPoolSize = 2;

    public void CreateFirework(Vector2 position)
    {
        var burst = poolFirework.ObjectPool.Get();
        burst.SetParent(Owner);
        burst.SetPosition(position);
        burst.Scale(Vector2.One);
        burst.PlayAnimation(isLoop: false, onStart: null, onComplete: () => poolFirework.ObjectPool.Release(burst));
    }

    protected override void OnWake() => poolFirework.Init(firework, capacity, maxPoolSize);
}
