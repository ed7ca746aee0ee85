/*
 * Plays out a meeting with a group. A word is collected and its group destroyed; an obstacle makes
 * Zur fall and flee from the dinosaur, and its group returns to the front of the pool. Either way
 * the zone is off until the next state has sent a group, and a finish event tells the navigator
 * which case it was.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.BEIV01Dinosaur;

public sealed record BEIV01DinosaurTriggerStateData(ItemGroup ObjTrigger, bool IsObstacle);

public sealed record BEIV01DinosaurTriggerStateDataObjectDependecy(
    BEIV01DinosaurTriggerConfig Config, ItemPool ObjListItem, BEIV01UserInput Zur, SkeletonGraphic Dinosaur,
    BEIV01Trigger Trigger, SceneObject PointZurScary, SceneObject PointZurPlay, SceneObject PointDinosaurAttack,
    SceneObject PointReturnLeft);

/// <summary>Zur collects the word, or he falls and the dinosaur catches up. The world runs on meanwhile.</summary>
public sealed class BEIV01DinosaurTriggerState : GameState<BEIV01DinosaurTriggerStateDataObjectDependecy, BEIV01DinosaurTriggerStateData>
{
    const float CollectSeconds = 2.5f, FleeSeconds = 1.5f, BeforeAttack = 0.25f, AttackSeconds = 2, StrideSeconds = 1;

    protected override Task Visit(BEIV01DinosaurTriggerStateData data, CancellationToken visit)
    {
        var (group, isObstacle) = data;
        // The zone checks every frame and would otherwise report the same group again and again.
        Scene.Trigger.IsTrigger = false;
        return isObstacle ? Fall(group, visit) : Collect(group, visit);
    }

    async Task Collect(ItemGroup group, CancellationToken visit)
    {
        group.Collect();
        // The group stays in the world for this time, so that its collected look can be seen
        // before it is destroyed.
        await Wait.Seconds(CollectSeconds, visit);
        group.Owner.Destroy();
        Raise(new BEIV01DinosaurEvent(GameEvent.ItemFinish));
    }

    async Task Fall(ItemGroup group, CancellationToken visit)
    {
        var zur = Scene.Zur;
        // Stays off through the whole fall; the next state allows touches again.
        zur.IsInput = false;
        PlayAudioHelper.PlayAudio(Scene.Config.AudioOhno);
        await zur.SkeletonZur.Perform("Zur fall", visit);
        // Not awaited. The flight takes 1.5 seconds and Zur is sent back only after 0.25 + 2 =
        // 2.25, so the two moves do not overlap.
        zur.Owner.MoveXTo(Scene.PointZurScary.Position.X, FleeSeconds);
        zur.Run("Zur scary");
        await Wait.Seconds(BeforeAttack, visit);

        // The missed word will be the next to come, so the pool empties only when every group has
        // been collected.
        Scene.ObjListItem.PutBack(group);
        await Attack(visit);
        await zur.SkeletonZur.Perform("Zur scary to normal", visit);
        zur.Run();
        Raise(new BEIV01DinosaurEvent(GameEvent.ObstacleFinish));
    }

    async Task Attack(CancellationToken visit)
    {
        var dinosaur = Scene.Dinosaur;
        // Takes one of the two attack seconds, so the dinosaur stays at its mark for the other.
        Stride(dinosaur.Owner, Scene.PointDinosaurAttack);
        dinosaur.Play("Khung long chasing", loop: true)!.Completed +=
            _ => PlayAudioHelper.PlayAudio(Scene.Config.AudioDinosaurMove);
        PlayAudioHelper.PlayAudio(Scene.Config.AudioAttack);
        await Wait.Seconds(AttackSeconds, visit);

        Stride(Scene.Zur.Owner, Scene.PointZurPlay);
        // Both strides start together and last one second, so awaiting the dinosaur's covers Zur's
        // too.
        await Stride(dinosaur.Owner, Scene.PointReturnLeft).Await(visit);
        // Ends the looping chase, and with it the step sound of each pass.
        dinosaur.State.ClearTracks();
    }

    /// <summary>
    /// The time is fixed, so a longer way means a faster runner.
    /// </summary>
    static Tween Stride(SceneObject runner, SceneObject to) => runner.MoveXTo(to.Position.X, StrideSeconds).Eased(Ease.Linear);
}
