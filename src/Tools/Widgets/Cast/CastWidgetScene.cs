namespace Pivran.Tools.Widgets;

/// <summary>Zur and his friends go through all of his movements, one for each press of the button.</summary>
public sealed class CastWidgetScene : Component
{
    [Scene] SkeletonGraphic[] cast;
    [Scene] Text title;
    [Scene] Button next;

    protected override void OnStart()
    {
        List<string> movements =
            [.. cast[0].Data!.Animations.Select(animation => animation.Name).Where(name => name != "unseen")];
        next.Clicked += () => Show(movements[(movements.IndexOf(title.Value) + 1) % movements.Count]);
        Show("idle");
    }

    void Show(string movement)
    {
        title.Value = movement;
        foreach (var actor in cast) actor.Play(movement, loop: true);
    }
}
