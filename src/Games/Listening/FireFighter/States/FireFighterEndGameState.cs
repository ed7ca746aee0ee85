namespace Pivran.Game.FireFighter;

public sealed record EndGameStateDependency;

public sealed class FireFighterEndGameState : CelebrationState<EndGameStateDependency>;
