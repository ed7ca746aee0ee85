namespace Pivran.Game.BuildingDemolition;

public sealed class ZurSpineController : Component
{
    /// <summary>A leap for each window, named by floor and place.</summary>
    static readonly string[] Smashes =
        ["correct1A", "correct1B", "correct1C", "correct2A", "correct2B", "correct2C", "correct3A", "correct3B", "correct3C"];

    [Scene] SkeletonGraphic skeletonGraphic;

    public void Moving() => skeletonGraphic.Play("moving", loop: true);

    public void Idle() => skeletonGraphic.Play("idle", loop: true);

    public void Wrong() => skeletonGraphic.Act("wrong");

    public void Outro() => skeletonGraphic.Act("outro", "celebrate");

    public void PlayAnimHandleCorrect(int position) => skeletonGraphic.Act(Smashes[position - 1]);
}
