using PivranBase.Firework;

namespace Pivran.Tools.Widgets;

/// <summary>The base of the scene browser's widget scenes: it lets Zur and the firework answer what was done.</summary>
public abstract class WidgetScene : Component
{
    [Scene] SkeletonGraphic zur;
    [Scene] FireworkController firework;

    protected void ZurDoes(string movement)
    {
        zur.Play(movement);
        zur.Queue("idle", loop: true);
    }

    protected void Celebrate(SceneObject where)
    {
        ZurDoes("correct");
        firework.Burst(where);
    }
}
