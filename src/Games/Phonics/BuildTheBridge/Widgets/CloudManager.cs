namespace Pivran.Game.BuildTheBridge;

/// <summary>Lets its children drift to the right and come back from far on the left.</summary>
public sealed class CloudManager : Component
{
    [Scene] float speed;

    /// <summary>How far beyond the edge a cloud goes.</summary>
    [Scene] float deltaPosition;

    protected override void OnStart()
    {
        var endX = deltaPosition + Owner.Width / 2;
        var returnX = -3 * endX - deltaPosition;
        foreach (var cloud in Owner.Children)
            Drift(cloud, cloud.AnchoredPosition.X).OnComplete(() => Drift(cloud, returnX).Looped(Tween.Forever));

        Tween Drift(SceneObject cloud, float from) =>
            cloud.MoveAnchoredXTo(endX, (endX - from) / speed).From(from).Eased(Ease.Linear);
    }
}
