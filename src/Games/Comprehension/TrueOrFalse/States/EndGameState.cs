namespace Pivran.Game.LetMakeFirework;

public sealed record EndGameStateDependency;

public sealed class EndGameState : CelebrationState<EndGameStateDependency>;
