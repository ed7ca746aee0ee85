using Pivran.Game.Helper;

namespace Pivran.Game.VARirerad;

/// <summary>A missile: an acorn, a snowball, a sweet.</summary>
public sealed class BulletController : Component
{
    const int CurvePoints = 20;

    static readonly Vector2 Lift = new(0, 4);

    [Scene] float duration = 0.5f;
    [Scene] SceneObject fireObj;
    [Scene] SkeletonGraphic vfxEffect;
    [Scene] string anim;

    /// <summary>Points of an arch between two world positions, both included.</summary>
    public static List<Vector2> GetCurvePoints(Vector2 start, Vector2 end, int count)
    {
        var control = (start + end) / 2 + Lift;
        return
        [
            .. from index in Enumerable.Range(0, count)
               let share = index / (count - 1f)
               select Vector2.Lerp(Vector2.Lerp(start, control, share), Vector2.Lerp(control, end, share), share),
        ];
    }

    public Tween MoveStraight(Vector2 end) => Owner.MoveTo(end, duration).Eased(Ease.Linear);

    public Tween MovePath(Vector2 end) =>
        Owner.MoveAlong(GetCurvePoints(Owner.Position, end, CurvePoints)[1..], duration, turnAlong: true).Eased(Ease.Linear);

    /// <summary>The missile is gone afterwards, also when it is cancelled.</summary>
    public async Task BurstAfter(Tween flight, CancellationToken cancel)
    {
        try
        {
            await flight.Await(cancel);
            fireObj.SetActive(false);
            vfxEffect.Owner.SetActive(true);
            await SpineAnimationHelper.PlayAnimationAsync(vfxEffect, anim, cancellationToken: cancel);
        }
        finally
        {
            Owner.Destroy();
        }
    }
}
