/*
 * Ends the game with the inherited celebration, which needs nothing from this scene.
 */
namespace Pivran.Game.LetCount;

public sealed record EndGameStateDependency;

public sealed class EndGameState : CelebrationState<EndGameStateDependency>;
