/// <summary>The word games' hand of two pictures, lifted and pressing; its template is TappingHand.</summary>
[Requires(typeof(CanvasGroup))]
public sealed class PictureHand : Component
{
    [Scene] Image handLong, handShort;

    public bool IsShown => Group.Alpha > 0;

    CanvasGroup Group => Owner.Require<CanvasGroup>();

    /// <summary>Puts the lifted hand's fingertip on a world position. Mirrored, the hand comes from the left.</summary>
    public void PointAt(Vector2 position, bool mirrored = false)
    {
        Owner.Position = position;
        Owner.Yaw = mirrored ? 180 : 0;
        Press(false);
    }

    public void Press(bool isDown)
    {
        handLong.Alpha = isDown ? 0 : 1;
        handShort.Alpha = isDown ? 1 : 0;
    }

    /// <summary>Replaces the fade under way.</summary>
    public Tween FadeTo(float alpha, float seconds)
    {
        Group.KillTweens();
        return Group.FadeTo(alpha, seconds).Eased(Ease.Linear);
    }

    /// <summary>Moves to a world position, as a finger that carries something.</summary>
    public Tween Drag(Vector2 to, float seconds, Ease ease) =>
        Owner.MoveTo(to, seconds).Eased(ease).OnComplete(DragIdleTimer.RestartAll);

    /// <summary>Takes along a ghost that the caller shows and destroys.</summary>
    public Tween Drag(SceneObject ghost, Vector2 to, float seconds, Ease ease)
    {
        var grip = Owner.Position - ghost.Position;
        return Drag(to, seconds, ease).OnUpdate(() => ghost.Position = Owner.Position - grip);
    }

    /// <summary>Stops and vanishes at once.</summary>
    public void Hide()
    {
        Owner.KillTweens();
        Group.KillTweens();
        Group.Alpha = 0;
    }
}
