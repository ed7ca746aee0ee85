using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.VARirerad;

public sealed class BossController : BaseBossController;

/// <summary>The jelly: once beaten, it rebounds around the screen and out of it.</summary>
public sealed class BossRoundOneController : BaseBossController
{
    const float MOVE_DURATION = 0.3f, ImpactDelay = 0.05f;

    [Scene] List<SceneObject> collidePoints;
    [Scene] AudioClip sfxCollide;
    [Scene] SkeletonGraphic impact;
    [Scene] string anim;

    protected override async Task PlayAnimDie(CancellationToken cancel)
    {
        await base.PlayAnimDie(cancel);
        foreach (var point in collidePoints)
        {
            await new Sequence()
                .Then(Owner.MoveTo(point.Position, MOVE_DURATION).Eased(Ease.OutBack))
                .With(Owner.RotateTo(90, MOVE_DURATION).Eased(Ease.Linear))
                .At(ImpactDelay, () => TriggerImpactVFX(point.Position))
                .For(Owner).Await(cancel);
        }
    }

    void TriggerImpactVFX(Vector2 position)
    {
        var puff = impact.Copy(impact.Owner.Parent);
        puff.Owner.Position = position;
        puff.Owner.Scale = new(2);
        puff.Owner.SetActive(true);
        puff.Play(anim)?.Completed += _ => puff.Owner.Destroy();
        PlayAudioHelper.PlayAudio(sfxCollide);
    }
}

/// <summary>The yeti, whose snowballs are heard to freeze.</summary>
public sealed class BossRoundTwoController : BaseBossController
{
    [Scene] AudioClip sfxDongBang;

    protected override void HandleAnimationEvent(string name)
    {
        base.HandleAnimationEvent(name);
        if (name == "dong bang") PlayAudioHelper.PlayAudio(sfxDongBang);
    }
}

/// <summary>The king, whose thump shakes the valley.</summary>
public sealed class BossRoundEndController : BaseBossController
{
    [Scene] AudioClip sfxDapDat, sfxOuch;

    protected override void HandleAnimationEvent(string name)
    {
        base.HandleAnimationEvent(name);
        switch (name)
        {
            case "dap gay":
                PlayAudioHelper.PlayAudio(sfxDapDat);
                ObserverManager.TriggerEvent(new AnimationChannel(AnimationChannel.Status.PlayAnimDam));
                break;
            case "o": PlayAudioHelper.PlayAudio(sfxOuch); break;
        }
    }
}
