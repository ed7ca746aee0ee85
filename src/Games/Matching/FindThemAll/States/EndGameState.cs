namespace Pivran.Game.FunQuizzesSortingTwo;

public sealed record EndGameStateDependency;

public sealed class EndGameState : CelebrationState<EndGameStateDependency>;
