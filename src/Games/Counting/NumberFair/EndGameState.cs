namespace Pivran.Game.ZorezudOvozove;

public sealed record EndGameStateDependency;

public sealed class EndGameState : CelebrationState<EndGameStateDependency>;
