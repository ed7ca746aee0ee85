namespace Pivran.Game.SnailBlast;

public sealed class SnailCharacterCtrl : Component
{
    const float RollSeconds = 1, SlopeAtStart = 11;

    [Scene] SkeletonGraphic skeletonChar;
    [Scene] AnimationReference rolling, appear, idle, slowMove, jumpToSkateboard, skateboardMove, jetEquip, jetMove;

    /// <summary>Rolls up to the start inside its shell.</summary>
    public Task RollIn(SceneObject spawnPoint, SceneObject startPoint, CancellationToken cancel)
    {
        skeletonChar.Play(rolling, loop: true);
        Owner.Position = spawnPoint.Position;
        Owner.Rotation = SlopeAtStart;
        return Owner.MoveTo(startPoint.Position, RollSeconds).Eased(Ease.Linear).Await(cancel);
    }

    public void SetAnimIntroState() => Change(appear, idle);

    public void SetAnimSlowMove() => skeletonChar.Play(slowMove, loop: true);

    /// <summary>Ends when the snail stands on the board.</summary>
    public Task SetAnimSkateboardMove(CancellationToken cancel) => Wait.Seconds(Change(jumpToSkateboard, skateboardMove), cancel);

    /// <summary>Ends when the jet is lit.</summary>
    public Task SetAnimJetMove(CancellationToken cancel) => Wait.Seconds(Change(jetEquip, jetMove), cancel);

    public Tween PathsMove(List<SceneObject> points, float seconds) =>
        Owner.MoveAlong(points.ConvertAll(point => point.Position), seconds, turnAlong: true).Eased(Ease.Linear);

    /// <summary>Tells how long the change takes.</summary>
    float Change(AnimationReference change, AnimationReference lasting)
    {
        skeletonChar.Play(change);
        skeletonChar.Queue(lasting, loop: true);
        return skeletonChar.DurationOf(change);
    }
}
