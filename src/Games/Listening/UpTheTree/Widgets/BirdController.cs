namespace Pivran.Game.ZezaDeVovo;

/// <summary>The bird's flights.</summary>
public sealed class BirdController : Component
{
    const float FlightSeconds = 1.4f;

    /// <summary>It turns for a target that lies further to the side than this, in world units.</summary>
    const float TurningDistance = 1;

    [Scene] SceneObject bottomPoint, centerPoint, stonePoint, centerPointEnd, pointEndGame;
    [Scene] float moveSpeed = 4;

    [Scene] public AnimationBird AnimationBird { get; set; }

    public async Task MoveCenter(CancellationToken cancel)
    {
        await AnimationBird.Fly(AnimationBird.FacesRight, cancel);
        await Owner.MoveTo(bottomPoint.Position, 1).Await(cancel);
        await Owner.MoveTo(centerPoint.Position, 1).Await(cancel);
    }

    public async Task MoveToNestCorrect(SceneObject target, CancellationToken cancel)
    {
        var sideways = target.Position.X - Owner.Position.X;
        await AnimationBird.Fly(Math.Abs(sideways) > TurningDistance ? sideways > 0 : AnimationBird.FacesRight, cancel);
        await Owner.MoveTo(target.Position, FlightSeconds).Eased(Ease.OutCubic).Await(cancel);
    }

    public async Task MoveCenterEnd(CancellationToken cancel)
    {
        await MoveToNestCorrect(centerPointEnd, cancel);
        await AnimationBird.Fly(right: false, cancel);
    }

    public Task FollowStone(CancellationToken cancel) => Perch(stonePoint, cancel);

    public Task FollowEnd(CancellationToken cancel) => Perch(pointEndGame, cancel);

    async Task Perch(SceneObject place, CancellationToken cancel)
    {
        var seconds = Vector2.Distance(Owner.Position, place.Position) / moveSpeed;
        await Owner.MoveTo(place.Position, seconds).Eased(Ease.Linear).Await(cancel);
        await Wait.Seconds(AnimationBird.Land(faceRight: true), cancel);
    }
}
