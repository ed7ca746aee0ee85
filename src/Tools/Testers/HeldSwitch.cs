namespace Pivran.Tools.Testers;

/// <summary>Keeps another object active while a finger is on this one.</summary>
public sealed class HeldSwitch : Component, IPressHandler, IReleaseHandler
{
    [Scene] SceneObject target;

    public void OnPress(PointerEvent pointer) => target.SetActive(true);

    public void OnRelease(PointerEvent pointer) => target.SetActive(false);
}
