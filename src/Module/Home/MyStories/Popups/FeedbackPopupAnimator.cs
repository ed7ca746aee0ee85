namespace Pivran.Manager.Home.AIStories;

/// <summary>The movements of the feedback popups. They run while game time stands, and call back once, also if killed.</summary>
public static class FeedbackPopupAnimator
{
    public static CanvasGroup EnsureGroup(SceneObject target) => target.GetOrAdd<CanvasGroup>();

    public static void PlayIntro(Image backdrop, SceneObject card, Action? done)
    {
        var alpha = backdrop.Alpha;
        backdrop.Alpha = 0;
        Run(card, done, [backdrop.FadeTo(alpha, 0.22f), .. Appear(card, fromScale: 0.9f, fade: 0.22f, grow: 0.28f)]);
    }

    public static void PlayOutro(Image backdrop, SceneObject card, Action? done) =>
        Run(card, done, [backdrop.FadeTo(0, 0.16f).Eased(Ease.InQuad), .. Vanish(card, toScale: 0.94f, seconds: 0.16f)]);

    public static void PlayStepOut(SceneObject card, Action? done) =>
        Run(card, done, Vanish(card, toScale: 0.97f, seconds: 0.1f));

    public static void PlayStepIn(SceneObject card, Action? done) =>
        Run(card, done, Appear(card, fromScale: 0.96f, fade: 0.1f, grow: 0.22f));

    public static void PlayTap(SceneObject target)
    {
        target.KillTweens(complete: true);
        target.Scale = Vector2.One;
        target.PunchScale(0.06f, 0.22f, vibrato: 6, elasticity: 0.6f).Unscaled().OnEnd(() => target.Scale = Vector2.One);
    }

    static Tween[] Appear(SceneObject card, float fromScale, float fade, float grow)
    {
        EnsureGroup(card).Alpha = 0;
        card.Scale = new(fromScale);
        return [EnsureGroup(card).FadeTo(1, fade), card.ScaleTo(1, grow).Eased(Ease.OutBack)];
    }

    static Tween[] Vanish(SceneObject card, float toScale, float seconds) =>
        [EnsureGroup(card).FadeTo(0, seconds).Eased(Ease.InQuad), card.ScaleTo(toScale, seconds).Eased(Ease.InQuad)];

    static void Run(SceneObject card, Action? done, Tween[] parts) =>
        parts.Aggregate(new Sequence(), (all, part) => all.At(0, part)).Unscaled().For(card).OnEnd(done);
}
