namespace Pivran.XQ5.BERV01FeedTheShark;

public enum BERV01State { InitData, IntroGame, PlayGame, ClickObject, ClickCorrect, ClickWrong, NextTurn, OutroGame, FinishGame }

public enum BERV01UserInput { ClickFish, ClickCorrect, ClickWrong, SkipGuiding }

public enum BERV01FishState { SharkBite, SwimToPlace }

public readonly record struct BERV01FTSDataChanner(BERV01State EventName, object? Data) : IStateRequest<BERV01State>;

public readonly record struct BERV01FTSInputChanner(BERV01UserInput UserInput, object? Data);

/// <summary>What a fish tells the shark pool.</summary>
public readonly record struct BERV01FTSFishChanner(BERV01FishState UserInput, BERV01FTSFish Data);
