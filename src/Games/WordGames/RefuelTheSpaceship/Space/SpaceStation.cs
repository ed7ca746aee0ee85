namespace Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

/// <summary>The station with its cat. It leaves downwards and comes back from above as the next one.</summary>
public sealed class SpaceStation : Component
{
    const float MoveSeconds = 1.5f, BoardingSeconds = 5, DisplaySeconds = 0.4f;

    [Scene] Image picture;
    [Scene] Sprite[] stations;
    [Scene] SkeletonGraphic catSkeleton;

    /// <summary>Covers the display, on which the finished sentence is printed.</summary>
    [Scene] CanvasGroup displayOff;

    [Scene] SceneObject pointUpSpaceStation, pointCenterSpaceStation, pointDownSpaceStation;
    [Scene] SceneObject transformPlaceCatAppear, transformPlaceCatStart, transformPlaceCatMove;

    SceneObject Cat => catSkeleton.Owner.Parent!;

    public void Become(int station, string catIdle)
    {
        picture.Sprite = stations[station];
        displayOff.Alpha = 1;
        Cat.SetActive(true);
        Cat.Position = transformPlaceCatAppear.Position;
        catSkeleton.SetSkin(station == 1 ? "grey" : "yellow");
        catSkeleton.Play(catIdle, loop: true);
    }

    public void LightDisplay() => displayOff.FadeTo(0, DisplaySeconds);

    public Tween Leave() => GlideTo(pointDownSpaceStation);

    public Tween Approach()
    {
        Owner.Position = pointUpSpaceStation.Position;
        return GlideTo(pointCenterSpaceStation);
    }

    public Task CallCat(BEPS01RFSSkeletonConfig movements, CancellationToken cancel)
    {
        catSkeleton.Play(movements.catMoveToStation);
        return Cat.MoveTo(transformPlaceCatStart.Position, catSkeleton.DurationOf(movements.catMoveToStation)).Await(cancel);
    }

    public async Task SendCatAboard(BEPS01RFSSkeletonConfig movements, CancellationToken cancel)
    {
        catSkeleton.Play(movements.catMoveToSpaceship, loop: true);
        await Cat.MoveXTo(transformPlaceCatMove.Position.X, BoardingSeconds).Eased(Ease.Linear).Await(cancel);
        Cat.SetActive(false);
    }

    Tween GlideTo(SceneObject point) => Owner.MoveYTo(point.Position.Y, MoveSeconds).Eased(Ease.InOutQuad);
}
