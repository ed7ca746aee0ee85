namespace Pivran.Game.ZezaDeVovo;

/// <summary>The bird's flights. Speeds are in world units a second.</summary>
public sealed class BirdController : Component
{
    const float FlightSeconds = 1.4f;

    /// <summary>It turns for a target that lies further to the side than this, in world units.</summary>
    const float TurningDistance = 1;

    [Scene] SceneObject bottomPoint, centerPoint, stonePoint, centerPointEnd, pointEndGame;
    [Scene] float moveSpeed = 4, moveSpeedEnd = 4;

    [Scene] public AnimationBird AnimationBird { get; set; }

    public Vector2 GetPosBird() => Owner.Position;

    public async Task MoveCenter(CancellationToken cancel)
    {
        await AnimationBird.Fly(AnimationBird.GetActiveanimRight(), cancel);
        await Owner.MoveTo(bottomPoint.Position, 1).Await(cancel);
        await Owner.MoveTo(centerPoint.Position, 1).Await(cancel);
    }

    public async Task MoveToNestCorrect(SceneObject target, CancellationToken cancel)
    {
        var sideways = target.Position.X - GetPosBird().X;
        await AnimationBird.Fly(
            Math.Abs(sideways) > TurningDistance ? sideways > 0 : AnimationBird.GetActiveanimRight(), cancel);
        await Owner.MoveTo(target.Position, FlightSeconds).Eased(Ease.OutCubic).Await(cancel);
    }

    public async Task MoveCenterEnd(CancellationToken cancel)
    {
        await MoveToNestCorrect(centerPointEnd, cancel);
        await AnimationBird.Fly(right: false, cancel);
    }

    public Tween ScrollNextBird(Vector2 from, Vector2 to, float seconds)
    {
        Owner.Position = from;
        return Owner.MoveTo(to, seconds).Eased(Ease.OutCubic);
    }

    /// <summary>To its perch beside the first bough.</summary>
    public Task FollowStone(CancellationToken cancel)
    {
        DebugPivran.Log(() => "IsFollowStoneTrue");
        return Follow(stonePoint, moveSpeed, cancel);
    }

    public Task FollowEnd(CancellationToken cancel) => Follow(pointEndGame, moveSpeedEnd, cancel);

    async Task Follow(SceneObject place, float speed, CancellationToken cancel)
    {
        await Owner.MoveTo(place.Position, Vector2.Distance(GetPosBird(), place.Position) / speed).Eased(Ease.Linear)
            .Await(cancel);
        await Wait.Seconds(AnimationBird.Land(faceRight: true), cancel);
    }
}
