namespace Pivran.Game.JumbledWords;

public sealed record FinishDependency;

public sealed class JumbledWordsFinishState : CelebrationState<FinishDependency>;
