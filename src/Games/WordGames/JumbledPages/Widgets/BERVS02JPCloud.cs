namespace Pivran.PivranGo.BERVS02JumbledPages;

/// <summary>Drifts to the left, and comes round again.</summary>
public sealed class BERVS02JPCloud : Component
{
    const float Arrived = 0.1f;

    [Scene] SceneObject startPos, endPos;

    /// <summary>World units a second.</summary>
    [Scene] float speed = 0.5f;

    protected override void OnFrame()
    {
        var x = Owner.Position.X - speed * Clock.Delta;
        Owner.Position = Owner.Position with { X = x <= endPos.Position.X + Arrived ? startPos.Position.X : x };
    }
}
