namespace Pivran.Game.Helper;

/// <summary>Sends a wrongly dropped answer home: a sideways shake, then a move to an anchored position.</summary>
public static class EffectHelper
{
    public static void ShakePositionAndMoveSpeed(
        SceneObject? rectTransform, float durationShake, Vector2 targetPosition, float speedMove, Action? onComplete = null,
        float strengthShake = 30, int vibrato = 10, float randomness = 90, bool fadeOut = true, Ease typeMove = Ease.Linear)
    {
        var refusal = speedMove > 0 ? null : "speedMove must be positive. Snapping to target position instead.";
        ShakeAndMove(nameof(ShakePositionAndMoveSpeed), refusal, rectTransform, targetPosition, onComplete,
            thing => new Sequence()
                .Then(thing.Shake(durationShake, new Vector2(strengthShake, 0), vibrato, randomness, fadeOut))
                .Then(thing.MoveAnchoredTo(targetPosition, Vector2.Distance(thing.AnchoredPosition, targetPosition) / speedMove)
                    .Eased(typeMove)));
    }

    public static void ShakePositionAndMoveTime(
        SceneObject? rectTransform, float durationShake, Vector2 targetPosition, float duration, Action? onComplete = null,
        float strengthShake = 30, int vibrato = 10, float randomness = 90, bool fadeOut = true, Ease typeMove = Ease.Linear)
    {
        var refusal = durationShake > 0 ? null : "durationShake must be positive. Snapping to target position instead.";
        ShakeAndMove(nameof(ShakePositionAndMoveTime), refusal, rectTransform, targetPosition, onComplete,
            thing => new Sequence()
                .Then(thing.Shake(durationShake, new Vector2(strengthShake, 0), vibrato, randomness, fadeOut))
                .Then(thing.MoveAnchoredTo(targetPosition, duration).Eased(typeMove)));
    }

    static void ShakeAndMove(
        string operation, string? refusal, SceneObject? thing, Vector2 target, Action? onComplete,
        Func<SceneObject, Tween> movement)
    {
        if (thing.IsMissing())
        {
            DebugPivran.LogError(() => $"EffectHelper.{operation}: rectTransform is null.");
            onComplete?.Invoke();
        }
        else if (refusal is not null)
        {
            DebugPivran.LogWarning(() => $"EffectHelper.{operation}: {refusal}");
            thing.AnchoredPosition = target;
            onComplete?.Invoke();
        }
        else
        {
            movement(thing).OnComplete(onComplete);
        }
    }
}
