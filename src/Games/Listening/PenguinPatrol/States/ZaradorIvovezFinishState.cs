namespace Pivran.Game.ZaradorIvovez;

public sealed record FinishDependency;

public sealed class ZaradorIvovezFinishState : CelebrationState<FinishDependency>
{
    protected override string EntryText => "Gotostate Finish";
}
