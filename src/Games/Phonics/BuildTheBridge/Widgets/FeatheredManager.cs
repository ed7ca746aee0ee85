namespace Pivran.Game.BuildTheBridge;

/// <summary>The view through the binoculars: all is dark but a soft hole.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class FeatheredManager : Component
{
    [Scene] SceneObject viewMask;

    public void SetViewMaskTransform(Vector2 position) => viewMask.Position = position;

    public Tween MoveTo(Vector2 position, float seconds) => viewMask.MoveTo(position, seconds).Eased(Ease.OutQuart);

    public void FadeOut(float seconds) =>
        Owner.Require<CanvasGroup>().FadeTo(0, seconds).OnComplete(() => Owner.SetActive(false));
}
