using Pivran.Game.Helper;

namespace Pivran.Game.RurazirAzEdor;

/// <summary>Zur, who first chases the hens and then stands by the coops.</summary>
public sealed class ZurController : Component
{
    [Scene] SkeletonGraphic animZur;
    [Scene] AnimationReference idle, run, stopIntro, wrong, right;

    /// <summary>Eager while a hen is held; overjoyed when all are home.</summary>
    [Scene] AnimationReference haoHuc, anMung;

    public Tween Move(SceneObject from, SceneObject to, float seconds)
    {
        Owner.Position = from.Position;
        return Owner.MoveTo(to.Position, seconds).Eased(Ease.Linear);
    }

    public void FlipZur() => Owner.Scale *= new Vector2(-1, 1);

    public void SetScaleZur(float factor) => animZur.Owner.Scale = new Vector2(factor);

    public void PlayAnimIdle() => animZur.Play(idle, loop: true);

    public void PlayAnimRun() => animZur.Play(run, loop: true);

    public void PlayAnimHaoHuc() => animZur.Play(haoHuc, loop: true);

    public void PlayAnimAnMung() => animZur.Play(anMung, loop: true);

    public void PlayAnimRight() => animZur.Act(right);

    public void PlayAnimWrong() => animZur.Act(wrong);

    /// <summary>He catches his breath, and runs on.</summary>
    public async Task PlayAnimStopIntro(CancellationToken cancel)
    {
        await SpineAnimationHelper.PlayAnimationAsync(animZur, stopIntro, cancellationToken: cancel);
        PlayAnimRun();
    }
}
