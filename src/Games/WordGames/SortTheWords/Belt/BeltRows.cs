namespace Pivran.XQ5.BESTW01SortTheWords;

/// <summary>The rows of the belt, and their heights on a phone and on a tablet.</summary>
[Scene]
public sealed record BeltRows(
    SceneObject uiConveyor, SceneObject uICarouselCard, SceneObject uIPointCard, SceneObject pointAnchorConveyorPhone,
    SceneObject pointAnchorConveyorTablet, SceneObject pointAnchorCarousePhone, SceneObject pointAnchorCarouseTablet)
{
    public void Place(bool isPhone)
    {
        Lift(uiConveyor, isPhone ? pointAnchorConveyorPhone : pointAnchorConveyorTablet);
        Lift(uICarouselCard, isPhone ? pointAnchorCarousePhone : pointAnchorCarouseTablet);
        Lift(uIPointCard, isPhone ? pointAnchorCarousePhone : pointAnchorCarouseTablet);
    }

    static void Lift(SceneObject row, SceneObject anchor) => row.Position = row.Position with { Y = anchor.Position.Y };
}
