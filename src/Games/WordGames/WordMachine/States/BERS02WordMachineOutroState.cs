using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERS02WordMachine;

public sealed record BERS02WordMachineOutroStateDataObjectDependency(
    SceneObject Fireworks, SkeletonGraphic Robot, AudioClip Yeahhhh);

public sealed class BERS02WordMachineOutroState : GameState<BERS02WordMachineOutroStateDataObjectDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        Scene.Robot.Act("celebrate");
        Scene.Fireworks.SetActive(true);
        await PlayAudioHelper.PlayAudio(Scene.Yeahhhh, visit);
        await Wait.Milliseconds(1000, visit);
        StoptFirework();
        await Wait.Milliseconds(2000, visit);
        Raise(new BERS02WordMachineEvent(Events.OutroFinish));
    }

    void StoptFirework()
    {
        foreach (var firework in Scene.Fireworks.GetAllInChildren<ParticleEffect>()) firework.Stop();
    }
}
