using PivranBase.Observer;

namespace Pivran.Game.RurazirAzEdor;

/// <summary>A hen who carries a word up and down her lane, and now and then stops to peck.</summary>
public sealed class ChickenController : DragPiece
{
    const float EntrySeconds = 1, EatChance = 0.15f;

    /// <summary>In canvas units a second.</summary>
    const float ReturnSpeed = 1500;

    [Scene] SkeletonGraphic chicken;
    [Scene] AnimationReference eat;
    [Scene] AnimationReference run;

    /// <summary>Played while she is held.</summary>
    [Scene] AnimationReference tomco;

    /// <summary>Her word. It lies over all running hens, so that none hides it.</summary>
    [Scene] Canvas sign;

    SceneObject pointOutScene, pointStart, pointEnd;
    SceneObject? originParent;

    [Scene] public Text Word { get; set; }

    [Scene] public ChickenType Type { get; set; } = ChickenType.Brown;

    public Lane Lane { get; set; }

    /// <summary>On which half of the lane she runs.</summary>
    public bool IsFromRight { get; private set; }

    public AudioClip? AudioWord { get; private set; }

    /// <summary>Her way in, or the leg that she is running. It rests while she eats or is away from her lane.</summary>
    public Tween? MoveTween { get; private set; }

    /// <summary>How long she takes back to where she was picked up.</summary>
    public float SecondsToLane => Vector2.Distance(Owner.LocalPosition, Owner.Parent!.ToLocal(Home)) / ReturnSpeed;

    public void InitData(string? text, AudioClip? audio)
    {
        Word.Value = text ?? "";
        AudioWord = audio;
    }

    /// <summary>Puts her outside the screen, at one end of the lane.</summary>
    public void InitPoint(LanePoints lane, bool fromRight)
    {
        IsFromRight = fromRight;
        pointOutScene = fromRight ? lane.OutsideRight : lane.OutsideLeft;
        pointStart = fromRight ? lane.NearRight : lane.NearLeft;
        pointEnd = fromRight ? lane.MiddleRight : lane.MiddleLeft;
        Owner.Position = pointOutScene.Position;
    }

    /// <summary>Comes in and runs to and fro, each leg at a pace of its own.</summary>
    public void MoveLoop() => MoveToStart().OnComplete(() => RunMoveLoop(new Route(pointStart, pointEnd)));

    /// <summary>Comes in and runs to and fro at one pace, without eating.</summary>
    public void MoveLoop(float secondsPerLeg) =>
        MoveToStart().OnComplete(() => Pace(new Route(pointStart, pointEnd), secondsPerLeg));

    public Tween Move(Route route, float seconds)
    {
        MoveTween?.Kill();
        Owner.Position = route.From.Position;
        FlipChicken(toRight: route.To.Position.X > route.From.Position.X);
        if (chicken.CurrentAnimation != run) chicken.Play(run, loop: true);
        return MoveTween = Owner.MoveTo(route.To.Position, seconds).Eased(Ease.Linear);
    }

    /// <summary>Stops her, and remembers the place to come back to.</summary>
    public void Hold()
    {
        MoveTween?.Pause();
        chicken.Play(tomco, loop: true);
        Home = Owner.Position;
        originParent = Owner.Parent;
    }

    /// <summary>Lifts her over all else, so that she covers other words but not her own.</summary>
    public void Lift(SceneObject layer)
    {
        Owner.SetParent(layer);
        sign.OverrideOrder = false;
    }

    public void RunOn()
    {
        if (originParent is not null) Owner.SetParent(originParent);
        chicken.Play(run, loop: true);
        sign.OverrideOrder = true;
        MoveTween?.Resume();
    }

    protected override void OnPickUp() => Report(AnswerChannel.Type.PointerDown);

    protected override void OnCarry() => Report(AnswerChannel.Type.BeginDrag);

    protected override void OnDrop() => Report(AnswerChannel.Type.PointerUp);

    void Report(AnswerChannel.Type touch) => ObserverManager.TriggerEvent(new AnswerChannel(touch, this));

    void FlipChicken(bool toRight) => chicken.Owner.Scale = Vector2.Abs(chicken.Owner.Scale) * new Vector2(toRight ? 1 : -1, 1);

    Tween MoveToStart() => Move(new Route(pointOutScene, pointStart), EntrySeconds);

    void Pace(Route leg, float seconds) => Move(leg, seconds).OnComplete(() => Pace(new Route(leg.To, leg.From), seconds));

    void RunMoveLoop(Route leg)
    {
        Move(leg, Chance.Range(3f, 4f)).OnComplete(() => RunMoveLoop(new Route(leg.To, leg.From)));
        if (Type != ChickenType.Red) MonitorRandomEatDuringMove();
    }

    /// <summary>Every leg adds a watch, and a watch ends when it finds her standing: the longer she runs, the hungrier.</summary>
    void MonitorRandomEatDuringMove() => Tweens.After(Chance.Range(1f, 3f), () =>
    {
        if (MoveTween is not { IsPlaying: true } leg) return;
        if (leg.ElapsedShare is >= 0.1f and <= 0.9f && Chance.Value < EatChance) PauseAndEat(leg);
        MonitorRandomEatDuringMove();
    }).For(Owner);

    /// <summary>Picking her up replaces the animation, which then never completes: she stays in the hand.</summary>
    void PauseAndEat(Tween leg)
    {
        leg.Pause();
        chicken.Play(eat)!.Completed += _ => RunOn();
    }
}
