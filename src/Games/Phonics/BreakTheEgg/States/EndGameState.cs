/*
 * Ends the egg game through the shared CelebrationState, adding nothing to it.
 */
namespace Pivran.Game.BreakTheEgg;

public sealed record EndGameStateDependency;

public sealed class EndGameState : CelebrationState<EndGameStateDependency>;
