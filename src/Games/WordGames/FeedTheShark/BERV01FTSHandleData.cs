using PivranBase.Observer;

namespace Pivran.XQ5.BERV01FeedTheShark;

/// <summary>What states, fish and sharks share: the counters, the skins and the channels.</summary>
public static class BERV01FTSHandleData
{
    public const int RightFishEachTurn = 3;

    /// <summary>The animation in which fish and sharks swim.</summary>
    public const string Idle = "Idie";

    static readonly string[] PinkYellowGreen = ["than hong", "than vang", "than xanh"];

    static BERV01FTSHandleData() => Runtime.OnReset(() =>
    {
        PinkYellowGreen.CopyTo(SkinsFish, 0);
        MaxCountFish = CurrentIndexFishCorrect = CurrentIndexFishCorrectEachTurn = 0;
        IsSendEventNextTurn = false;
    });

    /// <summary>Shuffled in place for every turn.</summary>
    public static string[] SkinsFish { get; } = [.. PinkYellowGreen];

    public static int MaxCountFish { get; set; }
    public static int CurrentIndexFishCorrect { get; set; }
    public static int CurrentIndexFishCorrectEachTurn { get; set; }
    public static bool IsSendEventNextTurn { get; set; }

    /// <summary>The turn's last right fish has been eaten.</summary>
    public static bool IsSharkFull => CurrentIndexFishCorrectEachTurn >= RightFishEachTurn;

    public static void TriggerFinishState(BERV01State state, BERV01FTSPayload? data = null) =>
        ObserverManager.TriggerEvent(new BERV01FTSDataChanner(state, data));

    public static void TriggerStateInput(BERV01UserInput input) => ObserverManager.TriggerEvent(new BERV01FTSInputChanner(input));

    public static void TriggerStateFish(BERV01FishState state, BERV01FTSFish fish) =>
        ObserverManager.TriggerEvent(new BERV01FTSFishChanner(state, fish));

    /// <summary>A skin that none of these fish wears, or else any.</summary>
    public static string GetSkin(IEnumerable<BERV01FTSFish> fishes) =>
        SkinsFish.Except(fishes.Select(fish => fish.SkeletonFish.GetCurrentSkinName())).FirstOrDefault()
            ?? Chance.Pick(SkinsFish);
}
