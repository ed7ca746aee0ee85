namespace Pivran.Game.CompareAndContrast;

public sealed record FinishDependency;

public sealed class CompareAndContrastFinishState : CelebrationState<FinishDependency>;
