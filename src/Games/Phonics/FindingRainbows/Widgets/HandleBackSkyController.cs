namespace Pivran.Game.FindingRainbows;

/// <summary>The storm, with its rain and lightning, which lies unseen over the fair sky.</summary>
public sealed class HandleBackSkyController : Component
{
    [Scene] CanvasGroup storm;

    public void Fade(float alpha, float seconds)
    {
        storm.KillTweens();
        storm.Owner.SetActive(true);
        storm.FadeTo(alpha, seconds).Eased(Ease.Linear).OnComplete(() => storm.Owner.SetActive(alpha > 0));
    }
}
