namespace Pivran.Game.HatchingEggs;

/// <summary>The two words of praise at the end.</summary>
public sealed class HandleGoodJobController : Component
{
    const float FadeSeconds = 0.25f;

    [Scene] TitleCard textGood, textJob;

    public void Fade()
    {
        textGood.FadeTo(1, FadeSeconds).Eased(Ease.Linear);
        textJob.FadeTo(1, FadeSeconds).Eased(Ease.Linear);
    }

    public Vector2 GetPositionTextGood() => textGood.Owner.Position;

    public Vector2 GetPositionTextJob() => textJob.Owner.Position;
}
