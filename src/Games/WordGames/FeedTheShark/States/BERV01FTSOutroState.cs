/*
 * Plays the ending: one of the last turn's sharks swims to the centre while the remaining fish
 * leave and particles play, then it cheers to the winning sound and the end of the game is asked
 * for. That turn's fish and sharks still exist because the navigator sends the final request for a
 * next turn here, past the state that destroys them.
 */
using static Pivran.XQ5.BERV01FeedTheShark.BERV01FTSHandleData;

namespace Pivran.XQ5.BERV01FeedTheShark;

public sealed record BERV01FTSOutroStateObjectDependency(
    BERV01FTSOutroConfig OutroConfig, BERV01FTSSharkPooling SharkPooling, Camera? CameraGame, SceneObject UIFish,
    SceneObject PointSharkCenter, SceneObject ParticleLayer, ParticleEffect EffectOutro);

/// <summary>A shark swims to the middle and cheers: the game's own celebration.</summary>
public sealed class BERV01FTSOutroState : WordGameState<BERV01FTSOutroStateObjectDependency>
{
    const float sharkSpeedOutro = 8, fishSpeedOutro = 15, WellFedScale = 1.35f;

    protected override async Task Visit(CancellationToken visit)
    {
        SoundManager.Instance.StopFxOneShot();
        var shark = Chance.Pick(Scene.SharkPooling.ListAllShark);
        var swim = SwimToCenter(shark);
        foreach (var fish in Scene.UIFish.GetAllInChildren<BERV01FTSFish>()) fish.Leave(fishSpeedOutro);
        Scene.ParticleLayer.SetActive(true);
        Scene.EffectOutro.Play();
        await swim.Await(visit);

        shark.GetInChildren<SkeletonGraphic>()!.Play("shark happy", loop: true);
        await SoundCommand.PlayAndWait(SoundChannel.PLAY_SOUND_NEW_OBJECT, Scene.OutroConfig.sfxWin, visit);
        await Wait.Milliseconds(Scene.OutroConfig.timeDelay, visit);
        TriggerFinishState(BERV01State.FinishGame);
    }

    Tween SwimToCenter(SceneObject shark)
    {
        shark.SetActive(true);
        shark.MoveToFront();
        var isLeft = shark.IsCloserToLeftEdge(Scene.CameraGame);
        // Centred so that the shark's middle, and not its mouth, arrives at the point.
        shark.SetPivot(new(0.5f));
        shark.Yaw = isLeft ? 180 : 0;

        var center = Scene.PointSharkCenter.Position;
        shark.Position = shark.Position with { Y = center.Y };
        // Comes before the new tweens start, since it would end those too.
        shark.KillTweens();
        shark.ScaleTo(WellFedScale, 1);
        return shark.MoveXTo(center.X, sharkSpeedOutro).BySpeed().Eased(Ease.OutQuad);
    }
}
