namespace Pivran.Game.VARirerad;

/// <summary>Where Zur is heading; the map moves the other way.</summary>
public enum Direction { Right = -1, Left = 1 }

public sealed class ScrollMapController : Component
{
    /// <summary>The way from one monster to the next.</summary>
    const float DISTANCE_MOVE_X = 2778;

    [Scene] SceneObject mapTree, mapLand;

    public Tween ScrollMap(int count, float seconds, Direction direction)
    {
        var goal = mapTree.AnchoredPosition + new Vector2(count * DISTANCE_MOVE_X * (int)direction, 0);
        return new Sequence()
            .Then(mapTree.MoveAnchoredTo(goal, seconds).Eased(Ease.Linear))
            .With(mapLand.MoveAnchoredTo(goal, seconds).Eased(Ease.Linear))
            .For(Owner);
    }
}
