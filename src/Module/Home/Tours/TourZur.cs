namespace Pivran.Support.Tooltips;

/// <summary>Zur as the guide of a tour.</summary>
public sealed class TourZur : Component
{
    const string ZUR_ANIMATION_1_NAME = "1.1.In", ZUR_ANIMATION_2_NAME = "2.1.Idle";

    [Scene] SkeletonGraphic zurSkeletonGraphic;
    [Scene] float animationDuration = 0.5f;
    [Scene] Ease animationEase = Ease.OutQuad;

    public void Enter(Action arrived) => zurSkeletonGraphic.Play(ZUR_ANIMATION_1_NAME)!.Completed += _ =>
    {
        arrived();
        zurSkeletonGraphic.Play(ZUR_ANIMATION_2_NAME, loop: true);
    };

    public void GlideTo(Vector2 position, Vector2 scale)
    {
        Owner.KillTweens();
        Owner.MoveAnchoredTo(position, animationDuration).Eased(animationEase);
        Owner.ScaleTo(scale, animationDuration).Eased(animationEase);
    }
}
