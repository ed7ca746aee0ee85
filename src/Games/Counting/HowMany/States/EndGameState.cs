namespace Pivran.Game.HowMany;

public sealed record EndGameStateDependency;

public sealed class EndGameState : CelebrationState<EndGameStateDependency>;
