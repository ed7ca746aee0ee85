using PivranBase.Observer;

namespace Pivran.Game.BEIV01Dinosaur;

/// <summary>
/// Zur's zone, which reports the word or the obstacle that he meets. A zone that he has passed still counts, so that not even
/// a long frame lets a group go by untouched.
/// </summary>
public sealed class BEIV01Trigger : Component
{
    [Scene] LoopBackGround loopBackGround;

    public bool IsTrigger { get; set; } = true;

    protected override void OnLateFrame()
    {
        if (!IsTrigger || loopBackGround.Owner.Children is not [.., var sent]) return;
        var group = sent.Require<ItemGroup>();
        if (Meets(group.WordZone)) Report(group, isObstacle: false);
        else if (Meets(group.Owner)) Report(group, isObstacle: true);
    }

    static void Report(ItemGroup group, bool isObstacle) => ObserverManager.TriggerEvent(
        new BEIV01DinosaurEvent(GameEvent.Trigger, new BEIV01DinosaurTriggerStateData(group, isObstacle)));

    bool Meets(SceneObject zone)
    {
        var (zur, other) = (Owner.WorldBounds, zone.WorldBounds);
        return other.Min.X <= zur.Max.X && other.Min.Y <= zur.Max.Y && other.Max.Y >= zur.Min.Y;
    }
}
