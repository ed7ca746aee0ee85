namespace Pivran.Game.FunQuizzesTwo;

public sealed record EndGameDependency;

public sealed class EndGameState : CelebrationState<EndGameDependency>;
