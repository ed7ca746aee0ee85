namespace Pivran.XQ5.BERV01FeedTheShark;

public sealed record BERV01FTSNextTurnStateObjectDependency(
    BERV01FTSSharkPooling SharkPooling, BERV01FTSNextTurnConfig NextTurnConfig, SceneObject UIFish,
    List<BERV01FTSFish> FishesPlay, List<BERV01FTSFish> FishesWait);

/// <summary>Sends the fish that are left away and clears the water for the next word.</summary>
public sealed class BERV01FTSNextTurnState : WordGameState<BERV01FTSNextTurnStateObjectDependency>
{
    const float fishSpeedNextTurn = 15;

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        SoundManager.Instance.StopFxOneShot();
        var sound = SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND_NEW_OBJECT, Scene.NextTurnConfig.sfxNextTurn, visit);
        var hasArrived = false;
        foreach (var fish in Scene.UIFish.GetAllInChildren<BERV01FTSFish>())
            fish.Leave(fishSpeedNextTurn, () => hasArrived = true);
        await sound;
        await Wait.Until(() => hasArrived, visit);

        Scene.SharkPooling.ResetIndexChangeFish();
        Scene.FishesWait.Clear();
        Scene.FishesPlay.Clear();
        BERV01FTSHandleData.DestroyItem(Scene.UIFish);
        BERV01FTSHandleData.TriggerFinishState(BERV01State.InitData);
    }
}
