namespace Pivran.Game.DiamondSeeker;

public sealed record FinishDependency;

public sealed class DiamondSeekerFinishState : CelebrationState<FinishDependency>;
