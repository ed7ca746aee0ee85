/*
 * Ends the game with the shared celebration, needing nothing from the scene.
 */
namespace Pivran.Game.WhatHappenNext;

public sealed record EndGameStateDependency;

public sealed class EndGameState : CelebrationState<EndGameStateDependency>;
