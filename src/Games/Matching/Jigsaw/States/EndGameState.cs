/*
 * Ends the jigsaw through CelebrationState; the empty record only fills its type parameter.
 */
namespace Pivran.Game.PuzzleFun;

public sealed record EndGameStateDependency;

public sealed class EndGameState : CelebrationState<EndGameStateDependency>;
