/*
 * Leaves the celebration to its base class, needing nothing from the scene.
 */
namespace Pivran.Game.FunMazes;

public sealed record EndGameDependency;

public sealed class EndGameState : CelebrationState<EndGameDependency>;
