/*
 * Ends a turn by sending the fish off to a sound, emptying the shared lists and the water, and
 * asking for the init state, which builds the next turn.
 */
namespace Pivran.XQ5.BERV01FeedTheShark;

public sealed record BERV01FTSNextTurnStateObjectDependency(
    BERV01FTSSharkPooling SharkPooling, BERV01FTSNextTurnConfig NextTurnConfig, SceneObject UIFish,
    List<BERV01FTSFish> FishesPlay, List<BERV01FTSFish> FishesWait);

/// <summary>Sends the fish that are left away and clears the water for the next word.</summary>
public sealed class BERV01FTSNextTurnState : WordGameState<BERV01FTSNextTurnStateObjectDependency>
{
    const float fishSpeedNextTurn = 15;

    protected override async Task Visit(CancellationToken visit)
    {
        SoundManager.Instance.StopFxOneShot();
        // Started first and awaited after the fish set off, so both run together.
        var sound = SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND_NEW_OBJECT, Scene.NextTurnConfig.sfxNextTurn, visit);
        var swims = Scene.UIFish.GetAllInChildren<BERV01FTSFish>().ConvertAll(fish => fish.Leave(fishSpeedNextTurn));
        await sound;
        await Wait.Until(() => swims.Exists(swim => !swim.IsActive), visit);

        // A right fish still owed must not carry over into the next turn.
        Scene.SharkPooling.ResetIndexChangeFish();
        Scene.FishesWait.Clear();
        Scene.FishesPlay.Clear();
        Scene.UIFish.DestroyAllChildren();
        BERV01FTSHandleData.TriggerFinishState(BERV01State.InitData);
    }
}
