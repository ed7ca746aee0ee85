using Pivran.Game.Helper;

namespace Pivran.Game.VARirerad;

/// <summary>The star that a beaten monster leaves behind.</summary>
public sealed class AnimStarController : Component
{
    const float END_VALUE_SCALE = 0.2f;

    [Scene] SkeletonGraphic animStar;

    public async Task PlayAnimComeIn(CancellationToken cancel)
    {
        Owner.SetActive(true);
        await SpineAnimationHelper.PlayAnimationAsync(animStar, "comeIn", cancellationToken: cancel);
        animStar.Play("idle", loop: true);
    }

    /// <summary>Flies there, shrinking, and then waits hidden at its old place.</summary>
    public Tween Move(Vector2 position, float seconds, Ease ease)
    {
        var originPos = Owner.Position;
        return new Sequence()
            .Then(Owner.MoveTo(position, seconds).Eased(ease))
            .With(Owner.ScaleTo(END_VALUE_SCALE, seconds).Eased(Ease.Linear))
            .For(Owner).OnComplete(() =>
            {
                Owner.SetActive(false);
                Owner.Position = originPos;
                Owner.Scale = Vector2.One;
            });
    }
}
