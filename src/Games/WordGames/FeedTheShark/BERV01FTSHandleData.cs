using PivranBase.Observer;

namespace Pivran.XQ5.BERV01FeedTheShark;

/// <summary>What states, fish and sharks share: the counters, the channels and a little geometry.</summary>
public static class BERV01FTSHandleData
{
    public const int RightFishEachTurn = 3;

    /// <summary>The animation in which fish and sharks swim.</summary>
    public const string Idle = "Idie";

    static readonly string[] PinkYellowGreen = ["than hong", "than vang", "than xanh"];

    static BERV01FTSHandleData() => Runtime.OnReset(() =>
    {
        PinkYellowGreen.CopyTo(SkinsFish, 0);
        (MaxCountFish, CurrentIndexFishCorrect, CurrentIndexFishCorrectEachTurn, IsSendEventNextTurn) = (0, 0, 0, false);
    });

    /// <summary>Shuffled in place for every turn.</summary>
    public static string[] SkinsFish { get; } = [.. PinkYellowGreen];

    public static int MaxCountFish { get; set; }
    public static int CurrentIndexFishCorrect { get; set; }
    public static int CurrentIndexFishCorrectEachTurn { get; set; }
    public static bool IsSendEventNextTurn { get; set; }

    /// <summary>The turn's last right fish has been eaten.</summary>
    public static bool IsSharkFull => CurrentIndexFishCorrectEachTurn >= RightFishEachTurn;

    public static void TriggerFinishState(BERV01State state, object? data = null) =>
        ObserverManager.TriggerEvent(new BERV01FTSDataChanner(state, data));

    public static void TriggerStateInput(BERV01UserInput input, object? data = null) =>
        ObserverManager.TriggerEvent(new BERV01FTSInputChanner(input, data));

    public static void TriggerStateFish(BERV01FishState state, BERV01FTSFish fish) =>
        ObserverManager.TriggerEvent(new BERV01FTSFishChanner(state, fish));

    /// <summary>A loop calls back at the end of every round.</summary>
    public static void SetAnimation(SkeletonGraphic skeleton, string name, bool loop, Action? callback = null) =>
        skeleton.Play(name, loop)?.Completed += _ => callback?.Invoke();

    public static void SetSkin(SkeletonGraphic skeleton, string name)
    {
        if (skeleton.Data?.FindSkin(name) is null) return;
        skeleton.Skeleton.SetSkin(name);
        skeleton.Skeleton.SetToSetupPose();
        skeleton.ApplyNow();
    }

    public static string GetCurrentSkinName(SkeletonGraphic skeleton) => skeleton.Skeleton.Skin?.Name ?? "";

    /// <summary>A skin that none of these fish wears, or else any.</summary>
    public static string GetSkin(IEnumerable<BERV01FTSFish> fishes) =>
        CheckMissingAndRandomSkin(fishes.Select(fish => GetCurrentSkinName(fish.SkeletonFish)));

    /// <summary>Changes the pivot and leaves the rectangle where it is.</summary>
    public static void SetPivot(SceneObject rect, float pivotX, float pivotY)
    {
        var place = rect.ToWorld(rect.Rect.PointAt(new(pivotX, pivotY)));
        (rect.Pivot, rect.Position) = (new(pivotX, pivotY), place);
    }

    public static bool IsCloserToLeftEdge(Camera? camera, SceneObject thing) =>
        Screen.FromWorld(thing.Position, camera).X < Screen.Size.X / 2;

    public static bool IsClosestToCenter(SceneObject thing, Camera? camera) =>
        Vector2.Distance(Screen.FromWorld(thing.Position, camera), Screen.Size / 2) <= Math.Min(Screen.Size.X, Screen.Size.Y) / 3;

    public static void DestroyItem(SceneObject parent)
    {
        foreach (var child in parent.Children) child.Destroy();
    }

    static string CheckMissingAndRandomSkin(IEnumerable<string> worn) =>
        SkinsFish.Except(worn).FirstOrDefault() ?? Chance.Pick(SkinsFish);
}
