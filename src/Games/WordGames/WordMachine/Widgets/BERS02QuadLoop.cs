namespace Pivran.PivranGo.BERS02WordMachine;

/// <summary>The conveyor belt.</summary>
public sealed class BERS02QuadLoop : Component
{
    const float RideSeconds = 3;

    [Scene] EndlessScenery belt;

    /// <summary>Units a second; that of a ride keeps the sentence from slipping.</summary>
    [Scene] float loopSpeed;

    public bool IsActiveConveyor { get => belt.Speed != 0; set => belt.Speed = value ? -loopSpeed : 0; }

    /// <summary>Runs until it has brought the load there.</summary>
    public async Task Carry(SceneObject load, SceneObject to, CancellationToken cancel)
    {
        IsActiveConveyor = true;
        await load.MoveXTo(to.Position.X, RideSeconds).Eased(Ease.Linear).Await(cancel);
        IsActiveConveyor = false;
    }
}
