namespace Pivran.Game.FruitJumpRope;

public sealed record FinishDependency;

public sealed class FruitJumpRopeFinishState : CelebrationState<FinishDependency>
{
    protected override string EntryText => "Gotostate Finish";
}
