using Pivran.Game.Helper;

namespace Pivran.Game.WordFactory;

/// <summary>The two machines: they work after a right drop, and cough smoke after a wrong one.</summary>
public sealed class DecorGearBgrCtrl : Component
{
    const string Idle = "idle", Correct = "correct", Wrong = "wrong", Boom = "boom";

    /// <summary>The animation events at which the running sounds start.</summary>
    const string SfxMachineLeft = "rm_pull2", SfxMachineRight = "rm_workingsfx";

    [Scene] DataConfig dataConfig;
    [Scene] SceneObject decorLeft, decorRight;
    [Scene] SkeletonGraphic machineLeft, machineRight, effectMachineLeft, effectMachineRight;

    SkeletonGraphic[] Machines => [machineLeft, machineRight];

    SkeletonGraphic[] Effects => [effectMachineLeft, effectMachineRight];

    public void SetActiveDecor(bool isShown)
    {
        decorLeft.SetActive(isShown);
        decorRight.SetActive(isShown);
    }

    public void SetAnimIdleMachines()
    {
        foreach (var effect in Effects) effect.Owner.SetActive(false);
        foreach (var machine in Machines) machine.Play(Idle, loop: true);
    }

    public Task SetAnimCorrectMachines(CancellationToken cancel) => Animate(Correct, cancel);

    public Task SetAnimWrongMachines(CancellationToken cancel)
    {
        IEEffectBoom();
        return Animate(Wrong, cancel);
    }

    protected override void OnStart()
    {
        foreach (var machine in Machines) machine.State.Event += HandleEvent;
    }

    /// <summary>A puff of smoke over both machines.</summary>
    void IEEffectBoom()
    {
        foreach (var effect in Effects)
        {
            effect.Owner.SetActive(true);
            effect.Play(Boom)!.Completed += _ => effect.Owner.SetActive(false);
        }

        PlayAudioHelper.PlayAudio(dataConfig.Audio.SfxBoom);
    }

    /// <summary>The left machine alone sets the wait.</summary>
    Task Animate(string movement, CancellationToken cancel)
    {
        foreach (var machine in Machines) machine.Act(movement);
        return Wait.Seconds(machineLeft.DurationOf(movement), cancel);
    }

    void HandleEvent(TrackEntry entry, SkeletonEvent happening)
    {
        if (happening.Name == SfxMachineLeft) PlayAudioHelper.PlayAudio(dataConfig.Audio.SfxMechineLeftRun);
        if (happening.Name == SfxMachineRight) PlayAudioHelper.PlayAudio(dataConfig.Audio.SfxMechineRightRun);
    }
}
