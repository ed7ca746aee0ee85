namespace Pivran.Manager.Story.AIStory.Utilities;

/// <summary>Keeps an object's place in proportion to another object, which had <c>targetOriginalSize</c> in the design.</summary>
public sealed class AutoPositioning : Component
{
    [Scene] SceneObject? target;
    [Scene] Vector2 targetOriginalSize;
    [Scene] bool matchX = true, matchY = true;

    protected override void OnStart()
    {
        if (target is null || targetOriginalSize == Vector2.Zero) return;
        var factors = target.Size / targetOriginalSize;
        Owner.AnchoredPosition *= new Vector2(matchX ? factors.X : 1, matchY ? factors.Y : 1);
    }
}
