using Pivran.Game.Helper;

namespace Pivran.Game.VARirerad;

public enum BulletCount { One = 1, Three = 3 }

/// <summary>A volley of one or three missiles. It is over when the last has burst.</summary>
public abstract class Attack : Component
{
    [Scene] BulletController bullet;
    [Scene] BulletCount bulletCount;
    [Scene] AudioClip sfxShoot, sfxHit;

    public int GetBulletCount() => (int)bulletCount;

    /// <param name="launch">Throws the missile of that index.</param>
    protected async Task Volley(int millisecondsApart, Func<int, Task> launch, CancellationToken cancel)
    {
        List<Task> flights = [];
        for (var index = 0; index < GetBulletCount(); index++)
        {
            flights.Add(launch(index));
            if (bulletCount == BulletCount.Three) await Wait.Milliseconds(millisecondsApart, cancel);
        }

        foreach (var flight in flights) await flight;
    }

    protected Task Throw(
        SceneObject from, SceneObject parent, Func<BulletController, Tween> fly, Action? onStart, Action? onFinish,
        CancellationToken cancel)
    {
        var missile = bullet.Copy(parent);
        missile.Owner.Position = from.Position;
        missile.Owner.SetActive(true);
        PlayAudioHelper.PlayAudio(sfxShoot);
        onStart?.Invoke();
        return missile.BurstAfter(fly(missile).OnComplete(() => PlayAudioHelper.PlayAudio(sfxHit)).OnComplete(onFinish), cancel);
    }
}

public abstract class PlayerAttack : Attack
{
    public abstract Task Execute(
        Action? onStart, SceneObject spawn, List<SceneObject> ends, SceneObject parent, Action? onFinish,
        CancellationToken cancel);
}

public abstract class MonsterAttack : Attack
{
    protected const int MillisecondsApart = 75;

    public abstract Task Execute(
        Action? onStart, List<SceneObject> spawns, SceneObject end, SceneObject parent, Action? onFinish,
        CancellationToken cancel);
}

/// <summary>Lobs each missile at another spot; only the first reports its hit.</summary>
public sealed class PlayerAttackBullet : PlayerAttack
{
    const int MillisecondsApart = 400;

    public override Task Execute(
        Action? onStart, SceneObject spawn, List<SceneObject> ends, SceneObject parent, Action? onFinish,
        CancellationToken cancel)
    {
        return ends is [] ? Task.CompletedTask : Volley(MillisecondsApart, Launch, cancel);

        Task Launch(int index) => Throw(
            spawn, parent, missile => missile.MovePath(ends[index].Position), onStart, index == 0 ? onFinish : null, cancel);
    }
}

/// <summary>Throws straight, always from the first spot.</summary>
public sealed class MonsterAttackBullet : MonsterAttack
{
    public override Task Execute(
        Action? onStart, List<SceneObject> spawns, SceneObject end, SceneObject parent, Action? onFinish,
        CancellationToken cancel)
    {
        return Volley(MillisecondsApart, Launch, cancel);

        Task Launch(int _) => Throw(spawns[0], parent, missile => missile.MoveStraight(end.Position), onStart, onFinish, cancel);
    }
}

/// <summary>Lobs each missile from another spot.</summary>
public sealed class MonsterAttackNormalBullet : MonsterAttack
{
    public override Task Execute(
        Action? onStart, List<SceneObject> spawns, SceneObject end, SceneObject parent, Action? onFinish,
        CancellationToken cancel)
    {
        return Volley(MillisecondsApart, Launch, cancel);

        Task Launch(int index) => Throw(
            spawns[index], parent, missile => missile.MovePath(end.Position), onStart, onFinish, cancel);
    }
}
