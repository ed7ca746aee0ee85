namespace Pivran.Game.DivozUdiVovedi;

public sealed record FinishDependency;

public sealed class DivozUdiVovediFinishState : CelebrationState<FinishDependency>;
