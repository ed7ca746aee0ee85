namespace Pivran.Game.MightyWizard;

/// <summary>Zur the wizard, the sparks of his wand, and the bubble with what he wants to conjure.</summary>
public sealed class ZurCharacterCtrl : Component
{
    [Scene] SkeletonGraphic skeleton;
    [Scene] CanvasGroup canvasGroupThink;
    [Scene] Image iconWord;
    [Scene] ParticleEffect effectCastMagic;

    public void SetAnimIdle()
    {
        effectCastMagic.Stop();
        skeleton.Play("idle", loop: true);
    }

    public void SetLoopAnimCastMagic()
    {
        effectCastMagic.Play();
        skeleton.Play("castMagic", loop: true);
    }

    /// <summary>Ends with the spell, while he is still lowering his wand.</summary>
    public Task SetAnimCastMagic(CancellationToken cancel)
    {
        effectCastMagic.Play();
        var spell = skeleton.Perform("spell", cancel);
        skeleton.Queue("correctToIdle")!.Completed += _ => effectCastMagic.Stop();
        skeleton.Queue("idle", loop: true);
        return spell;
    }

    public void SetAnimWrong() => skeleton.Act("wrong");

    public void SetAnimEnd() => skeleton.Act("castSuperMagic", "listen", "scare1");

    public void SetSpriteIcon(Sprite picture) => iconWord.Sprite = picture;

    public void FadeInIconThink(float seconds) => canvasGroupThink.FadeTo(1, seconds).From(0).Eased(Ease.Linear);

    public void FadeOutIconThink() => canvasGroupThink.Alpha = 0;
}
