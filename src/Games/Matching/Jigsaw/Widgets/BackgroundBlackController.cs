namespace Pivran.Game.PuzzleFun;

/// <summary>The dark cover between turns, and behind the enlarged picture.</summary>
public sealed class BackgroundBlackController : Component
{
    public const float CurtainSeconds = 0.75f;

    [Scene] Image blackBack;

    public Tween SetAlpha(float alpha, float seconds) => blackBack.FadeTo(alpha, seconds).Eased(Ease.Linear);
}
