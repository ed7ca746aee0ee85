namespace Pivran.Manager.Story.AIStory;

/// <summary>Keeps the beam of the mascot's torch between its glass and what he shines on.</summary>
public sealed class ZurFlashlightController : Component
{
    [Scene] UIFlashlightCone cone;

    /// <summary>Children of the cone.</summary>
    [Scene] SceneObject startPointA, startPointB, endPointA, endPointB;

    /// <summary>Follow the two edges of the torch's glass.</summary>
    [Scene] SceneObject anhSang2, anhSang3;

    [Scene] SceneObject flashLightCircleSlot;

    SceneObject? endPointTargetA, endPointTargetB;

    public void SetFlashlightCone(Vector2 startA, Vector2 startB, Vector2 endA, Vector2 endB) =>
        cone.SetPoints(startA, startB, endA, endB);

    public void AttachToFlashlightCircleSlot(SceneObject circle) => circle.SetParent(flashLightCircleSlot);

    public void SetEndPointTargets(SceneObject? targetA, SceneObject? targetB) =>
        (endPointTargetA, endPointTargetB) = (targetA, targetB);

    public void SetFlashlightVisible(bool visible) => cone.Owner.SetActive(visible);

    protected override void OnLateFrame()
    {
        startPointA.Position = anhSang2.Position;
        startPointB.Position = anhSang3.Position;
        if (!endPointTargetA.IsMissing()) endPointA.Position = endPointTargetA.Position;
        if (!endPointTargetB.IsMissing()) endPointB.Position = endPointTargetB.Position;
        SetFlashlightCone(startPointA.LocalPosition, startPointB.LocalPosition, endPointA.LocalPosition, endPointB.LocalPosition);
    }
}
