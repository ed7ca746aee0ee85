using PivranBase.Observer;

namespace Pivran.Game.VARirerad;

public interface ITrail
{
    ScrollMapController ScrollMap { get; }

    BossManager BossManager { get; }

    ZurController ZurController { get; }

    ShakeEffectSceneController ShakeEffect { get; }
}

/// <summary>A state in which Zur runs along the trail and meets a monster.</summary>
public abstract class TrailState<TDependency, TData> : GameState<TDependency, TData>, EventListener<AnimationChannel>
    where TDependency : ITrail
{
    protected const float DurationMoveEachMap = 0.5f;
    const float MusicFadeSeconds = 3;

    public void OnMMEvent(AnimationChannel eventType)
    {
        if (eventType.TypeEvent != AnimationChannel.Status.PlayAnimDam) return;
        Scene.ShakeEffect.SetOriginalPositions();
        Scene.ShakeEffect.Shake();
        Scene.ZurController.PlayAnimScareIdle();
    }

    protected static void ChangeMusic(AudioClip next) => ObserverManager.TriggerEvent(new SoundChannel(
        SoundChannel.FADE_OUT_MUSIC, 0, MusicFadeSeconds, () => SoundCommand.Play(SoundChannel.PLAY_MUSIC, next, loop: true)));

    protected Task RunOn(CancellationToken visit) =>
        Scene.ScrollMap.ScrollMap(1, 4 * DurationMoveEachMap, Direction.Right).Await(visit);

    protected async Task MeetBoss(CancellationToken visit)
    {
        ListenDuring(visit, this);
        var boss = Scene.BossManager.CurrentBoss;
        Scene.ZurController.PlayAnimIdle();
        boss.SetActive(true);
        await boss.PlayAnimComeIn(visit);
        Scene.ZurController.PlayAnimMeetMonster();
    }
}
