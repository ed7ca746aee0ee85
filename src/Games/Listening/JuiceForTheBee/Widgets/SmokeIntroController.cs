/// <summary>Smoke that plays once, over a change of place, and then hides.</summary>
public sealed class SmokeIntroController : Component
{
    [Scene] SkeletonGraphic smoke;
    [Scene] AnimationReference intro;

    public void PlayAnimIntro() => smoke.Play(intro)!.Completed += _ => smoke.Owner.SetActive(false);
}
