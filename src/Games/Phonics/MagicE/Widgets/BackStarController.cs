namespace Pivran.Game.MagicE;

/// <summary>The evening star, which rises during the opening.</summary>
public sealed class BackStarController : Component
{
    [Scene] SceneObject objPointStart, objPointEnd;

    public void SetPointStart() => Owner.Position = objPointStart.Position;

    public void MoveStar(float seconds) => Owner.MoveTo(objPointEnd.Position, seconds);

    public void SetPointEnd() => Owner.Position = objPointEnd.Position;
}
