namespace Pivran.Game.ZodaroviRizu;

/// <summary>A fin that cuts across, and fades where it arrives.</summary>
public sealed class MoveShark : CrossingPiece
{
    [Scene] SkeletonGraphic skeletonGraphic;
    [Scene] AnimationReference anim;
    [Scene] float moveDuration = 4, fadeOutDuration = 3, animSpeed = 1;

    protected override float FadeSeconds => fadeOutDuration;

    protected override Tween Cross()
    {
        Owner.Position = pointStart.Position;
        Alpha = 1;
        skeletonGraphic.TimeScale = animSpeed;
        Swim();
        return new Sequence()
            .Then(Owner.MoveTo(pointEnd.Position, moveDuration).Eased(Ease.Linear))
            .Then(Swim)
            .Then(Look.FadeTo(0, fadeOutDuration).Eased(Ease.Linear));
    }

    void Swim() => skeletonGraphic.Play(anim);
}
