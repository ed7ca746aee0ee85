namespace Pivran.Manager.Story.AIStory;

/// <summary>
/// What Zur's torch lights up: the circle, the word and the microphone. They must be drawn over his beam, so they hang on his
/// view for as long as he practises, and stay in their places however he moves.
/// </summary>
public sealed class PracticeSpotlight : Component
{
    /// <summary>The word and the microphone are its children. It always stands where this object does.</summary>
    [Scene] SceneObject flashlightCircle;

    /// <summary>Where the beam's two edges end.</summary>
    [Scene] SceneObject endPointA, endPointB;

    ZurFlashlightController? flashlightController;

    public void HandTo(ZurController zur)
    {
        flashlightController = zur.Owner.Require<ZurFlashlightController>();
        flashlightController.SetEndPointTargets(endPointA, endPointB);
        flashlightController.AttachToFlashlightCircleSlot(flashlightCircle);
        SetLit(false);
    }

    public void SetLit(bool isLit)
    {
        flashlightController?.SetFlashlightVisible(isLit);
        flashlightCircle.SetShown(isLit);
    }

    public void TakeBack()
    {
        SetLit(false);
        flashlightController = null;
        flashlightCircle.SetParent(Owner);
    }

    protected override void OnLateFrame()
    {
        flashlightCircle.Position = Owner.Position;
        flashlightCircle.WorldRotation = Owner.WorldRotation;
    }
}
