namespace Pivran.Game.DiamondSeeker;

/// <summary>The opening: the game's name over a rock that a mole breaks open.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class IntroGameController : Component
{
    const string ANIMATION_INTRO = "intro";
    const float TIME_MOVE = 0.3f;

    [Scene] SceneObject transformStart, transformTarget;
    [Scene] SkeletonGraphic animIntro, digger;

    public Tween MoveTarget()
    {
        Owner.Position = transformStart.Position;
        Owner.SetActive(true);
        return Owner.MoveTo(transformTarget.Position, TIME_MOVE).Eased(Ease.InCubic);
    }

    public void EffectIntro()
    {
        digger.Act("dig");
        if (animIntro.HasAnimation(ANIMATION_INTRO)) animIntro.Play(ANIMATION_INTRO);
        else DebugPivran.LogError(() => $"Animation '{ANIMATION_INTRO}' null!");
    }

    public Tween HideAnimationIntro() => Owner.Require<CanvasGroup>().FadeTo(0, 0.3f).OnComplete(() => Owner.SetActive(false));
}
