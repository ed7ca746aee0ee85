using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.VARirerad;

/// <summary>A monster. Its attack must raise the event "attack", or the turn cannot go on.</summary>
public abstract class BaseBossController : Component
{
    [Scene] SkeletonGraphic animBoss;
    [Scene] string idle = "idle", attack = "attack", die = "die", comeIn = "comeIn", scare = "scare";
    [Scene] AudioClip appear, smile;

    [Scene] public List<SceneObject> PointSpawnBullets { get; private set; }

    [Scene] public List<SceneObject> PointHits { get; private set; }

    public void SetActive(bool isActive) => Owner.SetActive(isActive);

    public async Task PlayAnimComeIn(CancellationToken cancel)
    {
        var entrance = SpineAnimationHelper.PlayAnimationAsync(animBoss, comeIn, cancellationToken: cancel);
        animBoss.ApplyNow();
        await entrance;
        animBoss.Play(idle, loop: true);
    }

    public void PlayAnimAttack()
    {
        animBoss.Play(attack);
        animBoss.Queue(idle, loop: true);
    }

    public void PlayAnimScare()
    {
        if (animBoss.HasAnimation(scare)) animBoss.Play(scare);
        else DebugPivran.Log(() => "Boss nay khong co anim scare");
    }

    /// <summary>Plays its defeat and hides it, however long that outlasts the turn.</summary>
    public void Leave() => DieAndHide().Forget();

    protected virtual Task PlayAnimDie(CancellationToken cancel) =>
        SpineAnimationHelper.PlayAnimationAsync(animBoss, die, cancellationToken: cancel);

    protected virtual void HandleAnimationEvent(string name)
    {
        switch (name)
        {
            case "attack": ObserverManager.TriggerEvent(new AnimationChannel(AnimationChannel.Status.MonsterAttack, this)); break;
            case "come in":
                PlayAudioHelper.PlayAudio(appear);
                PlayAudioHelper.PlayAudio(smile);
                break;
        }
    }

    protected override void OnWake() => animBoss.State.Event += (_, moment) => HandleAnimationEvent(moment.Name);

    async Task DieAndHide()
    {
        var home = Owner.LocalPosition;
        await PlayAnimDie(DestroyToken);
        SetActive(false);
        Owner.LocalPosition = home;
        Owner.Rotation = 0;
    }
}
