using PivranBase.Firework;
using PivranBase.Pool;

/// <summary>As many fireworks at once as a quick finger needs. Its own scale sets their size.</summary>
public class FireworkSystem : Component
{
    readonly Pool<FireworkController> pool = new();

    [Scene] FireworkController firework;
    [Scene] int capacity = 2, maxPoolSize = 2;

    /// <summary>One burst at a world position.</summary>
    public void GetFirework(Vector2 position, Action? onComplete = null)
    {
        var burst = pool.ObjectPool.Get();
        burst.SetParent(Owner);
        burst.SetPosition(position);
        burst.Scale(Vector2.One);
        burst.PlayAnimation(isLoop: false, onStart: null, onComplete: () =>
        {
            pool.ObjectPool.Release(burst);
            onComplete?.Invoke();
        });
    }

    protected override void OnWake() => pool.Init(firework, capacity, maxPoolSize);
}
