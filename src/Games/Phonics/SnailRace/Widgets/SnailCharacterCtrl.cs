namespace Pivran.Game.SnailBlast;

public sealed class SnailCharacterCtrl : Component
{
    [Scene] SkeletonGraphic skeletonChar;
    [Scene] AnimationReference slowMove, jetEquip, jetMove, idle, rolling, jumpToSkateboard, skateboardMove, appear;

    /// <summary>Rolls inside its shell.</summary>
    public void SetAnimInitState() => skeletonChar.Play(rolling, loop: true);

    public void SetAnimIntroState() => Change(appear, idle);

    public void SetAnimSlowMove() => skeletonChar.Play(slowMove, loop: true);

    /// <summary>Ends when the snail stands on the board.</summary>
    public Task SetAnimSkateboardMove(CancellationToken cancel) =>
        Wait.Seconds(Change(jumpToSkateboard, skateboardMove), cancel).Logged(new("SnailCharacterCtrl", "SetAnimSkateboardMove"));

    /// <summary>Ends when the jet is lit.</summary>
    public Task SetAnimJetMove(CancellationToken cancel) =>
        Wait.Seconds(Change(jetEquip, jetMove), cancel).Logged(new("SnailCharacterCtrl", "SetAnimJetMove"));

    public Task MoveToPos(Vector2 position, float seconds, CancellationToken cancel) =>
        Owner.MoveTo(position, seconds).Eased(Ease.Linear).Await(cancel);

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
