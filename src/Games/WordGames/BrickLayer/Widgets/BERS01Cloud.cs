namespace Pivran.PivranGo.BERS01BrickLayer;

/// <summary>A cloud that drifts to the left, and comes round again.</summary>
public sealed class BERS01Cloud : Component
{
    [Scene] SceneObject startPos, endPos;

    /// <summary>World units a second.</summary>
    [Scene] float speed = 0.5f;

    protected override void OnLateFrame()
    {
        var x = Owner.Position.X - speed * Clock.Delta;
        Owner.Position = Owner.Position with { X = x <= endPos.Position.X + 0.1f ? startPos.Position.X : x };
    }
}
