/*
 * Slides the game's title in from pointStart to pointCenter and out to pointEnd. Only X is
 * animated, so the title keeps the height of pointStart that MoveIn gives it.
 */
namespace Pivran.XQ5.BEMC05FillSoundInWord;

/// <summary>The title, which slides through the screen.</summary>
public sealed class IntroNameGameController : Component
{
    const float SlideSeconds = 0.5f;

    [Scene] SceneObject nameGame, pointStart, pointCenter, pointEnd;

    public Tween MoveIn()
    {
        nameGame.Position = pointStart.Position;
        return nameGame.MoveXTo(pointCenter.Position.X, SlideSeconds).Eased(Ease.OutCubic);
    }

    public Tween MoveOut() => nameGame.MoveXTo(pointEnd.Position.X, SlideSeconds).Eased(Ease.InCubic);
}
