namespace Pivran.Engine;

/// <summary>Tweens of an object's placement. Plain moves are in world units, local and anchored ones in the parent's.</summary>
public static class PlacementTweens
{
    public static ValueTween<Vector2> MoveTo(this SceneObject thing, Vector2 to, float seconds) =>
        new(thing, () => thing.Position, value => thing.Position = value, to, seconds);

    public static ValueTween<float> MoveXTo(this SceneObject thing, float to, float seconds) =>
        new(thing, () => thing.Position.X, value => thing.Position = thing.Position with { X = value }, to, seconds);

    public static ValueTween<float> MoveYTo(this SceneObject thing, float to, float seconds) =>
        new(thing, () => thing.Position.Y, value => thing.Position = thing.Position with { Y = value }, to, seconds);

    public static ValueTween<Vector2> MoveLocalTo(this SceneObject thing, Vector2 to, float seconds) =>
        new(thing, () => thing.LocalPosition, value => thing.LocalPosition = value, to, seconds);

    public static ValueTween<float> MoveLocalXTo(this SceneObject thing, float to, float seconds) =>
        new(thing, () => thing.LocalPosition.X,
            value => thing.LocalPosition = thing.LocalPosition with { X = value }, to, seconds);

    public static ValueTween<float> MoveLocalYTo(this SceneObject thing, float to, float seconds) =>
        new(thing, () => thing.LocalPosition.Y,
            value => thing.LocalPosition = thing.LocalPosition with { Y = value }, to, seconds);

    public static ValueTween<Vector2> MoveAnchoredTo(this SceneObject thing, Vector2 to, float seconds) =>
        new(thing, () => thing.AnchoredPosition, value => thing.AnchoredPosition = value, to, seconds);

    public static ValueTween<float> MoveAnchoredXTo(this SceneObject thing, float to, float seconds) =>
        new(thing, () => thing.AnchoredPosition.X,
            value => thing.AnchoredPosition = thing.AnchoredPosition with { X = value }, to, seconds);

    public static ValueTween<float> MoveAnchoredYTo(this SceneObject thing, float to, float seconds) =>
        new(thing, () => thing.AnchoredPosition.Y,
            value => thing.AnchoredPosition = thing.AnchoredPosition with { Y = value }, to, seconds);

    public static ValueTween<Vector2> ScaleTo(this SceneObject thing, Vector2 to, float seconds) =>
        new(thing, () => thing.Scale, value => thing.Scale = value, to, seconds);

    public static ValueTween<float> ScaleXTo(this SceneObject thing, float to, float seconds) =>
        new(thing, () => thing.Scale.X, value => thing.Scale = thing.Scale with { X = value }, to, seconds);

    public static ValueTween<float> ScaleYTo(this SceneObject thing, float to, float seconds) =>
        new(thing, () => thing.Scale.Y, value => thing.Scale = thing.Scale with { Y = value }, to, seconds);

    public static ValueTween<Vector2> ScaleTo(this SceneObject thing, float to, float seconds) =>
        thing.ScaleTo(new Vector2(to), seconds);

    public static ValueTween<Vector2> SizeDeltaTo(this SceneObject thing, Vector2 to, float seconds) =>
        new(thing, () => thing.SizeDelta, value => thing.SizeDelta = value, to, seconds);

    /// <summary>Goes the whole way to that angle, also past 360.</summary>
    public static ValueTween<float> RotateTo(this SceneObject thing, float degrees, float seconds) =>
        new(thing, () => thing.Rotation, value => thing.Rotation = value, degrees, seconds);
}
