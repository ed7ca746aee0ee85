namespace Pivran.Game.RidozAzo;

/// <summary>The dark with a soft hole that closes in on the bee at the end.</summary>
public sealed class FeatheredManager : Component
{
    [Scene] SceneObject viewMask;

    public void SetActive(bool isActive) => Owner.SetActive(isActive);

    public void Scale(float scale, float seconds) => viewMask.ScaleTo(scale, seconds).Eased(Ease.OutQuart);
}
