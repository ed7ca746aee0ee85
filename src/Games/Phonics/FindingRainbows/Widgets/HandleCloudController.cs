namespace Pivran.Game.FindingRainbows;

/// <summary>Lets the far clouds drift to the left edge, so slowly that they last the whole game.</summary>
public sealed class HandleCloudController : Component
{
    const float DriftSeconds = 1000;

    [Scene] List<SceneObject> listCloud;

    protected override void OnStart()
    {
        var leftEdge = Owner.GetInParents<Canvas>()!.Owner.Rect.Left;
        foreach (var cloud in listCloud) cloud.MoveAnchoredXTo(leftEdge, DriftSeconds).Eased(Ease.Linear);
    }
}
