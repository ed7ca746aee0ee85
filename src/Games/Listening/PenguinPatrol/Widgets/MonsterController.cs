namespace Pivran.Game.ZaradorIvovez;

/// <summary>
/// The monster, who walks to where a finger last pressed or moved. A ring of spots moves with him: those that are shown catch
/// penguins and seat his followers. Distances are in world units.
/// </summary>
public sealed class MonsterController : Component
{
    const float Arrived = 0.1f, SmallestStep = 0.01f, TopStrip = 1.5f;

    [Scene] SceneObject objMonster, monsterAreaUI, startPoint, centerPoint;
    [Scene] List<PointMoveController> listPointFollow, listPointCollect;
    [Scene] AnimMonster animMonster;
    [Scene] float moveSpeed = 3.6f;

    Rect moveBounds;
    Facing currentDir;

    enum Facing { Front, Left, Right }

    /// <summary>Sees where the finger is.</summary>
    public Camera? UiCamera { get; set; }

    public bool CanMove { get; set; }

    /// <summary>Where he is steered to.</summary>
    public Vector2 InputWorldPosition { get; private set; }

    /// <summary>From here up he is in front of the houses, where nothing is caught.</summary>
    public float BoundYmax => moveBounds.Top - TopStrip;

    public int FollowerCount => listPointFollow.Count(spot => spot.IsZaradorIvovez);

    public bool CheckHasPenguin() => FollowerCount > 0;

    public void SetActiveMonster(bool isShown) => objMonster.SetActive(isShown);

    /// <summary>Measures where he may walk, and puts him at the start.</summary>
    public void SetPointFollow()
    {
        moveBounds = monsterAreaUI.WorldBounds;
        SetPointStart();
        CanMove = false;
    }

    public void SetPointStart() => Owner.Position = startPoint.Position;

    /// <summary>He stands still and forgets where he was steered to.</summary>
    public void ResetPosMonter()
    {
        InputWorldPosition = Owner.Position;
        SetAnimIdle();
    }

    public void SetAnimIdle() => animMonster.ChangeAnimState(MonsterAnimState.Idle);

    public void AnimStateFinish() => animMonster.StartAnimationIdleEnd();

    public async Task MoveMonsterStart(float seconds, CancellationToken cancel)
    {
        var isRightOfCentre = Owner.Position.X > centerPoint.Position.X;
        animMonster.ChangeAnimState(isRightOfCentre ? MonsterAnimState.RunLeft : MonsterAnimState.RunRight);
        await Owner.MoveTo(centerPoint.Position, seconds).Eased(Ease.Linear).Await(cancel);
        SetAnimIdle();
    }

    public bool Reaches(Vector2 point, float distance) =>
        listPointCollect.Exists(spot => spot.Owner.ActiveSelf && Vector2.Distance(spot.Owner.Position, point) < distance);

    /// <summary>Seats it on the free spot nearest to that point. False without one.</summary>
    public bool AssignPenguinToClosestPoint(ZaradorIvovezController penguin, Vector2 point) =>
        Seat(penguin, spot => Vector2.Distance(spot.Owner.Position, point));

    /// <summary>Empties the ring, and tells who was on it.</summary>
    public List<ZaradorIvovezController> ReleaseFollowers()
    {
        List<ZaradorIvovezController> followers =
            [.. listPointFollow.Select(spot => spot.Penguin).OfType<ZaradorIvovezController>()];
        listPointFollow.ForEach(spot => spot.Free());
        return followers;
    }

    /// <summary>When he has turned, hides the spots that lie ahead of him.</summary>
    public void CheckCurentDir()
    {
        var facing = animMonster.State switch
        {
            MonsterAnimState.IdleLeft or MonsterAnimState.RunLeft => Facing.Left,
            MonsterAnimState.IdleRight or MonsterAnimState.RunRight => Facing.Right,
            _ => Facing.Front,
        };
        if (facing == currentDir) return;
        currentDir = facing;
        var count = listPointCollect.Count;
        ShowSpots(index => facing switch
        {
            Facing.Right => index >= 2,
            Facing.Left => index < count - 5 || index > count - 4,
            _ => index < count - 3,
        });
    }

    /// <summary>The ring of the top strip: the followers on its first and last spot move up.</summary>
    public void SetListPointDown()
    {
        ShowSpots(index => index is >= 1 and <= 7);
        foreach (var index in (int[])[0, 7])
        {
            if (listPointFollow[index].Penguin is { } penguin
                && Seat(penguin, spot => Math.Abs(listPointFollow.IndexOf(spot) - index))) listPointFollow[index].Free();
        }
    }

    protected override void OnFrame()
    {
        if (!CanMove || Clock.Delta == 0) return;

        // A finger that rests may only hold the tablet.
        foreach (var finger in Input.Touches)
            if (finger.Phase is TouchPhase.Began or TouchPhase.Moved) InputWorldPosition = Screen.ToWorld(finger.Position, UiCamera);

        var way = InputWorldPosition - Owner.Position;
        var distance = way.Length();
        animMonster.ChangeAnimStateBasedOnDirection(distance > Arrived ? way : Vector2.Zero);
        if (distance <= Arrived) return;

        // The step never overshoots, or at a low frame rate he would run to and fro around the finger.
        var step = way / distance * Math.Min(distance, moveSpeed * Clock.Delta);
        var next = Vector2.Clamp(Owner.Position + step, moveBounds.Min, moveBounds.Max);
        if (Vector2.Distance(Owner.Position, next) > SmallestStep) Owner.Position = next;
        else InputWorldPosition = Owner.Position;
    }

    void ShowSpots(Predicate<int> isShown)
    {
        foreach (var (index, spot) in listPointCollect.Index()) spot.Owner.SetActive(isShown(index));
    }

    bool Seat(ZaradorIvovezController penguin, Func<PointMoveController, float> distance)
    {
        var nearest = listPointFollow.Where(spot => !spot.IsZaradorIvovez && spot.Owner.ActiveInHierarchy).MinBy(distance);
        if (nearest is null) return false;
        DebugPivran.Log(() => $"Assign to Closest PointMonster index: {listPointFollow.IndexOf(nearest)}");
        nearest.Seat(penguin);
        penguin.MovePenguinToMonster(nearest.Owner);
        return true;
    }
}
