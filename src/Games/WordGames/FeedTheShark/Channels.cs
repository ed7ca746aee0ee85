/*
 * Defines the game's states and the messages that fish, states and the shark pool send through the
 * observer.
 */
namespace Pivran.XQ5.BERV01FeedTheShark;

public enum BERV01State { InitData, IntroGame, PlayGame, ClickObject, ClickCorrect, ClickWrong, NextTurn, OutroGame, FinishGame }

public enum BERV01UserInput { ClickFish, ClickCorrect, ClickWrong, SkipGuiding }

/// <summary>
/// A released right fish sends SharkBite; a wrong fish sends SwimToPlace at the end of a lap.
/// </summary>
public enum BERV01FishState { SharkBite, SwimToPlace }

/// <summary>What a request for a state may carry.</summary>
public abstract record BERV01FTSPayload;

public readonly record struct BERV01FTSDataChanner(BERV01State EventName, BERV01FTSPayload? Data) : IStateRequest<BERV01State>
{
    object? IStateRequest<BERV01State>.Data => Data;
}

public readonly record struct BERV01FTSInputChanner(BERV01UserInput UserInput);

/// <summary>What a fish tells the shark pool.</summary>
public readonly record struct BERV01FTSFishChanner(BERV01FishState UserInput, BERV01FTSFish Data);
