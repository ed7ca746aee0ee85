namespace Pivran.Game.BERV08.CatchingFireflies;

/// <summary>A far firefly that wanders over the screen. It is unseen until it first arrives somewhere.</summary>
public sealed class BERV08SmallFirefly : Component
{
    [Scene] float moveDuration = 2;

    protected override void OnStart() => MoveToRandomPosition().Forget();

    async Task MoveToRandomPosition()
    {
        var originScale = Owner.Scale;
        Owner.Scale = Vector2.Zero;
        while (true)
        {
            var goal = Screen.WorldRect.Max * new Vector2(Chance.Range(-1f, 1f), Chance.Range(-1f, 1f));
            var way = goal - Owner.Position;
            Owner.Rotation = float.RadiansToDegrees(MathF.Atan2(-way.X, way.Y));
            await Owner.MoveTo(goal, moveDuration).Await(DestroyToken);
            Owner.Scale = originScale;
        }
    }
}

public sealed class BERV08IntrolNameGame : TitlePanel;
