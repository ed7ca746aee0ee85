/*
 * Carries a turn's content from the adapter to the states. Each Shadow shares the Id of its Item,
 * and equal Ids make a match.
 */
namespace Pivran.Game.ShadowMatching;

public sealed record Turn(List<Item> ListItems, List<Shadow> ListShadows);

public sealed record Item(AudioClip? AudioClip, Sprite? Sprite, int Id);

public sealed record Shadow(Sprite? Sprite, int Id);

public sealed record InitData(List<Shadow> ListShadows, List<Item> ListItems);

/// <param name="CurrentTurn">How many turns have been completed.</param>
public sealed record FinishTurnData(int CurrentTurn, int MaxTurn);
