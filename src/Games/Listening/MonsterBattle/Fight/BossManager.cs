namespace Pivran.Game.VARirerad;

/// <summary>Hands out a monster for each turn, so that the last of the list comes last.</summary>
public sealed class BossManager : Component
{
    [Scene] List<BaseBossController> listBoss;

    Queue<BaseBossController> waiting;

    public BaseBossController CurrentBoss { get; private set; }

    public void InitBosses(int turns)
    {
        waiting = new(listBoss.ForTurns(turns));
        SetNextBossToCurrentBoss();
    }

    public void SetNextBossToCurrentBoss() => CurrentBoss = waiting.Dequeue();
}
