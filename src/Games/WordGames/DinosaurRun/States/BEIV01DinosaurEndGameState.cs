/*
 * Plays the ending in two halves, parted by a black screen. Zur runs to his mark while the world
 * still moves; the running scene is then swapped for the closing one, where the phone's animation
 * and the hatching run side by side. The finish is raised when both are done.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.BEIV01Dinosaur;

public sealed record BEIV01DinosaurEndGameStateDataObjectDependecy(
    BEIV01DinosaurEndGameConfig Config, BEIV01UserInput Zur, SceneObject PointCharacterPlayTarget, Image MaskBlack,
    LoopBackGround LoopBackGround, SceneObject CanvasBG, SceneObject Outro, SkeletonGraphic OutroAnimPhone,
    SceneObject EggEndGame);

/// <summary>Zur runs off, and in the closing scene the egg hatches.</summary>
public sealed class BEIV01DinosaurEndGameState : GameState<BEIV01DinosaurEndGameStateDataObjectDependecy>
{
    const float RunOffSeconds = 4, FadeSeconds = 0.5f, DarkSeconds = 1.3f, HatchSeconds = 2;

    protected override async Task Visit(CancellationToken visit)
    {
        await Scene.Zur.Owner.MoveXTo(Scene.PointCharacterPlayTarget.Position.X, RunOffSeconds).Await(visit);
        Scene.Zur.IsInput = false;
        Scene.MaskBlack.FadeTo(1, FadeSeconds).Eased(Ease.Linear);
        // The fade takes 0.5 of these 1.3 seconds, which leaves 0.8 seconds of full black before
        // the swap, so the change is not seen.
        await Wait.Seconds(DarkSeconds, visit);

        Scene.LoopBackGround.SetSpeed = 0;
        Scene.CanvasBG.SetActive(false);
        Scene.Outro.SetActive(true);
        Scene.MaskBlack.FadeTo(0, FadeSeconds).Eased(Ease.Linear);
        // Waits for the longer of the two, so neither is cut short by the end of the game.
        await Task.WhenAll(Scene.OutroAnimPhone.Perform(Scene.Config.AnimOutroPhone, visit), Hatch(visit));
        Raise(new BEIV01DinosaurEvent(GameEvent.EndGameFinish));
    }

    /// <summary>
    /// The egg appears only after the outro clip. The last sound is not awaited, so the task ends
    /// as it starts.
    /// </summary>
    async Task Hatch(CancellationToken visit)
    {
        await PlayAudioHelper.PlayAudio(Scene.Config.AudioOutro, visit, isShareAudioSource: true);
        Scene.EggEndGame.SetActive(true);
        PlayAudioHelper.PlayAudio(Scene.Config.AudioBreakEgg, isShareAudioSource: true);
        await Wait.Seconds(HatchSeconds, visit);
        PlayAudioHelper.PlayAudio(Scene.Config.AudioDinosaurChildBlink, isShareAudioSource: true);
    }
}
