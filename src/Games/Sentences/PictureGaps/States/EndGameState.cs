namespace Pivran.Game.IconFilling;

public sealed record EndGameDependency;

public sealed class EndGameState : CelebrationState<EndGameDependency>;
