namespace Pivran.Game.DAVIdovizev;

/// <summary>Lets stars twinkle, each a little out of step.</summary>
public sealed class StarController : Component
{
    const float LongestDelay = 0.3f;

    [Scene] List<SceneObject> listStar;
    [Scene] float scaleUp = 1.1f, duration = 0.9f;

    protected override void OnStart()
    {
        foreach (var star in listStar)
        {
            star.ScaleTo(scaleUp, duration).Eased(Ease.InOutSine).Looped(Tween.Forever, LoopMode.ThereAndBack)
                .Delayed(Chance.Range(0, LongestDelay));
        }
    }
}
