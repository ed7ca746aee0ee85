using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.VARirerad;

/// <summary>The hero. The events in his movements make his sounds and let his acorns fly.</summary>
public sealed class ZurController : Component
{
    [Scene] SkeletonGraphic animZur;
    [Scene] List<string> scares, dieAnims;
    [Scene] AudioClip sfxFootStep;
    [Scene] ConfigAudioSfx configAudio;

    string? currentAnimDie;
    int countPlayAudio;

    [Scene] public SceneObject PoinSpawnBullet { get; private set; }

    [Scene] public SceneObject PointHit { get; private set; }

    public void PlayAnimIdle() => animZur.Play("idle", loop: true);

    public void PlayAnimScareIdle() => animZur.Play("scareIdle", loop: true);

    public void PlayAnimAttack() => Play("attack", then: "idle");

    public void PlayAnimAttack3() => Play("attack3", then: "idle");

    public void PlayAnimMeetMonster() => Play("meetMonster", then: "meetMonsterIdle");

    public void PlayAnimScare() => Play(Chance.Pick(scares), then: "scareIdle");

    public void PlayAnimHappy() => Play("happy", then: "idle");

    public void PlayAnimAnMung() => Play("runIdle", then: "anMung");

    /// <summary>Bowls him over in the way that belongs to that turn.</summary>
    public void PlayRandomAnimDie(int turn) => Play(currentAnimDie = dieAnims[turn], then: "meetMonsterIdle");

    public float GetAnimationDieDuration() => animZur.DurationOf(currentAnimDie);

    public void SetupDieAnims(int turns) => dieAnims = dieAnims.ForTurns(turns);

    /// <summary>Ends when he has got going; he runs on.</summary>
    public async Task PlayAnimRun2(CancellationToken cancel)
    {
        await SpineAnimationHelper.PlayAnimationAsync(animZur, "idleRun", cancellationToken: cancel);
        animZur.Play("run", loop: true);
    }

    public Tween Move(Vector2 position, float seconds) => Owner.MoveTo(position, seconds).Eased(Ease.Linear);

    protected override void OnWake() => animZur.State.Event += (_, moment) => HandleAnimationEvent(moment.Name);

    void Play(string movement, string then)
    {
        animZur.Play(movement);
        animZur.Queue(then, loop: true);
    }

    void HandleAnimationEvent(string name)
    {
        if (name is "attack" or "attack 3")
            ObserverManager.TriggerEvent(new AnimationChannel(AnimationChannel.Status.ZurAttack, this));

        var sound = name switch
        {
            "buoc chan" => sfxFootStep,
            "die" => configAudio.SfxDie,
            "die 1" => configAudio.SfxDie1,
            "die 2" => configAudio.SfxDie2,
            "wohooooo" when ++countPlayAudio == 1 => configAudio.SfxWooho,
            "luom" => Chance.Pick(configAudio.Sfxluoms),
            _ => null,
        };
        if (sound is not null) PlayAudioHelper.PlayAudio(sound);
    }
}
