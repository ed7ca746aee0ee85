using PivranBase.Guiding;

namespace Pivran.Game.ZaradorIvovez;

public sealed record GamePlayDependency(
    AudioQuestionController AudioQuestionController, GuidingController GuidingController,
    List<HomeController> ListHomeController, MonsterController MonsterController,
    ListZaradorIvovezController ListZaradorIvovezController);

/// <summary>
/// The child steers the monster, who gathers penguins until he brings some to a door. Distances are in world units.
/// </summary>
public sealed class ZaradorIvovezGamePlayState : GameState<GamePlayDependency>
{
    const int MostFollowers = 4;

    /// <summary>How near a ring spot catches.</summary>
    const float distance = 0.5f;

    /// <summary>How near a door the monster must be, and how near it the finger must aim.</summary>
    const float xRangeHome = 2, yRangeHome = 1, xRangeHomeCheck = 5, yRangeHomeCheck = 5;

    const float StandingStill = 0.01f;

    /// <summary>A finger that gets no further than this for so long has chosen; one that leads him on passes by.</summary>
    const float RestingRange = 1.5f, RestingSeconds = 0.4f;

    /// <summary>Who goes on walking for so long without a new follower needs the hand: a child may want more than can follow.</summary>
    const float FruitlessSeconds = 15;

    readonly IdleTimer idle = new(seconds: 7);
    readonly Interruptible guiding = new();

    /// <summary>Where the finger rests or rubs. It follows the finger only once that gets too far away.</summary>
    Vector2 restingPlace;

    Vector2 lastMonsterPosition;
    double aimedAt, fruitlessSince;
    int followers;

    MonsterController Monster => Scene.MonsterController;

    ListZaradorIvovezController Penguins => Scene.ListZaradorIvovezController;

    public override void OnUpdate()
    {
        UpdateStateHome();
        if (Monster.CheckHasPenguin() && CheckReachHome()) return;
        CheckCatchPenguin();
        if (Monster.FollowerCount != followers)
        {
            followers = Monster.FollowerCount;
            fruitlessSince = Clock.Time;
        }

        if (Vector2.Distance(Monster.Owner.Position, lastMonsterPosition) > StandingStill)
        {
            lastMonsterPosition = Monster.Owner.Position;
            guiding.Stop();

            // Walking about without penguins is no progress: a child who drags them himself, or taps the houses, needs the hand.
            if (Monster.CheckHasPenguin()) idle.Reset();
            return;
        }

        if (guiding.IsRunning || (!idle.Tick() && Clock.Time - fruitlessSince < FruitlessSeconds)) return;
        RestartIdleTimes();
        Run(visit => guiding.Run(StartGuiding, visit));
    }

    protected override Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Go to state: GamePlay");
        Monster.ResetPosMonter();
        Monster.CanMove = true;
        lastMonsterPosition = Monster.Owner.Position;
        RestartIdleTimes();
        Scene.AudioQuestionController.IsOpen = true;
        visit.Register(() => Scene.AudioQuestionController.IsOpen = false);
        return Task.CompletedTask;
    }

    void RestartIdleTimes()
    {
        idle.Reset();
        fruitlessSince = Clock.Time;
    }

    /// <summary>Only the house counts to which the monster is steered, so that he can pass by the others.</summary>
    void UpdateStateHome()
    {
        var aim = Monster.InputWorldPosition;
        if (Vector2.Distance(aim, restingPlace) > RestingRange)
        {
            restingPlace = Vector2.Lerp(restingPlace, aim, 0.25f); // settles in the middle of where a finger rubs
            aimedAt = Clock.Time;
        }

        var isResting = Clock.Time - aimedAt > RestingSeconds;
        var goal = Scene.ListHomeController.MinBy(house => Vector2.Distance(house.GetPointDoor(), aim));
        foreach (var house in Scene.ListHomeController)
            house.CanCheck = isResting && house == goal && house.IsDoorNear(aim, new(xRangeHomeCheck, yRangeHomeCheck));
    }

    /// <summary>True when a house was reached, and so the state has been left.</summary>
    bool CheckReachHome()
    {
        var index = Scene.ListHomeController.FindIndex(house =>
            house.CanCheck && house.IsDoorNear(Monster.Owner.Position, new(xRangeHome, yRangeHome)));
        if (index < 0) return false;
        var isCorrect = Scene.ListHomeController[index].IsCorrect;
        Raise(new StateChannel(isCorrect ? StateName.Status.CorrectStart : StateName.Status.FalseStart, index));
        return true;
    }

    /// <summary>A penguin is caught at its spot, even while it is still on its way there.</summary>
    void CheckCatchPenguin()
    {
        if (Monster.Owner.Position.Y >= Monster.BoundYmax)
        {
            Monster.SetListPointDown();
            return;
        }

        Monster.CheckCurentDir();
        foreach (var spot in Penguins.ListPointMove)
        {
            if (spot.Penguin is not { } penguin || !Monster.Reaches(spot.Owner.Position, distance)) continue;
            var hasLeft = Monster.FollowerCount >= MostFollowers
                ? Penguins.MovePenguinFull(penguin, spot)
                : Monster.AssignPenguinToClosestPoint(penguin, spot.Owner.Position);
            if (hasLeft) spot.Free();
        }
    }

    /// <summary>The word comes again with the hand, for a child who has forgotten it.</summary>
    Task StartGuiding(CancellationToken cancel)
    {
        Run(Scene.AudioQuestionController.Say);
        var goal = Monster.CheckHasPenguin()
            ? Scene.ListHomeController.First(house => house.IsCorrect).GetPointDoor()
            : Penguins.GetPosPenGuinFirst();
        return Scene.GuidingController.ShowDrag(Monster.Owner.Position, goal, seconds: 2, cancel);
    }
}
