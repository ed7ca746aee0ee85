using System.Reflection;
using Pivran.Event;
using PivranBase.Guiding;

namespace Pivran.Testing;

/// <summary>Marks a <see cref="GamePlayer"/> of this folder as the one for the game of that address.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class PlayerOfAttribute(string address) : Attribute
{
    public string Address { get; } = address;
}

public enum Manner
{
    /// <summary>Wants to get to the end.</summary>
    Eager,

    /// <summary>Also touches scenery, uses two fingers, drops things anywhere, dawdles and leaves the window.</summary>
    Wild,

    /// <summary>First waits for a hint and then errs, so that all of a game gets seen.</summary>
    Thorough,

    /// <summary>Eager, with a thumb on the screen's edge from the moment on in which there is something to touch.</summary>
    HoldsTablet,
}

/// <summary>
/// A child who knows no game: it follows the hand, taps what takes touches and drags pieces to drop targets, with a liking for
/// those marked as correct. A game that cannot be finished so overrides <see cref="Move"/>.
/// </summary>
public partial class GamePlayer
{
    const double BetweenMoves = 0.5, LongestHesitation = 17;
    const float ShortestDrag = 40;
    const int Thumb = 9;

    static readonly Vector2 ThumbPlace = new(20, 430);

    Func<bool> isOver;
    Manner manner;
    double deadline;

    /// <summary>Tells of each gesture as it is made, for a contact sheet.</summary>
    public event Action<string>? Did;

    /// <summary>How the game ends when it was played.</summary>
    public virtual TypeEvent Ending => TypeEvent.EndGame;

    protected Stage Stage { get; private set; }

    protected SceneObject Game { get; private set; }

    /// <summary>The player's own chance, which leaves the game's alone.</summary>
    protected Random Whim { get; private set; }

    public static bool? IsCorrect(SceneObject control) =>
        control.Get<AnswerButton>()?.IsCorrect ?? control.Get<DragPiece>()?.IsCorrect;

    public static GamePlayer For(Stage stage, SceneObject game, int seed = 1)
    {
        var own = typeof(GamePlayer).Assembly.GetTypes()
            .SingleOrDefault(type => type.GetCustomAttribute<PlayerOfAttribute>()?.Address == game.Name);
        var player = (GamePlayer)Activator.CreateInstance(own ?? typeof(GamePlayer))!;
        player.Stage = stage;
        player.Game = game;
        player.Whim = new Random(seed);
        return player;
    }

    /// <summary>Stops in the very frame in which the condition holds, and fails if it does not within that game time.</summary>
    public void Play(Func<bool> until, Manner manner = Manner.Eager, double seconds = 1200)
    {
        (isOver, this.manner) = (until, manner);
        deadline = Clock.UnscaledTime + seconds;
        Stage.Stepped += StopIfOver;
        try
        {
            StopIfOver();
            Prepare();
            if (manner == Manner.Thorough) HesitateAndErr();
            if (manner == Manner.HoldsTablet) RestThumb();
            while (true)
            {
                Stage.Advance(BetweenMoves * (0.5 + Whim.NextDouble()));
                if (manner == Manner.Wild && Whim.Next(3) == 0) Misbehave();
                else Move();
            }
        }
        catch (OperationCanceledException)
        {
            InputQueue.ReleaseAll();
        }
        finally
        {
            Stage.Stepped -= StopIfOver;
            Stage.Stepped -= Tremble;
        }
    }

    /// <summary>Tells of a gesture of a player's own.</summary>
    protected void Tell(string gesture) => Did?.Invoke(gesture);

    /// <summary>Once, before the first move: the place to plug in a microphone.</summary>
    protected virtual void Prepare() { }

    /// <summary>One gesture that may bring the game on, or none. It is called again and again, in every state.</summary>
    protected virtual void Move()
    {
        if (Hand() is { } hand && Whim.Next(2) == 0)
        {
            Follow(hand);
            return;
        }

        var controls = Controls();
        var right = controls.FindAll(control => IsCorrect(control) == true);
        if (controls.Count > 0) Use(Any(right.Count > 0 && Whim.Next(4) > 0 ? right : controls));
        else if (Whim.Next(8) == 0) Stage.Tap(Anywhere());
    }

    /// <summary>Taps it or, if it can be dragged, carries it to some drop target.</summary>
    protected void Use(SceneObject control)
    {
        if (Stage.Reach(control) is not { } point) return;
        if (control.Get<IDragHandler>() is null || Whim.Next(8) == 0)
        {
            Stage.Tap(point);
            Did?.Invoke($"taps {control.Name}");
            return;
        }

        Carry(point, SomeTarget(), control.Name);
    }

    /// <summary>Drags between screen points and comes to rest before it lets go.</summary>
    protected void Carry(Vector2 from, Vector2 to, string what)
    {
        Stage.Press(from);
        Stage.Move(Vector2.Lerp(from, to, 0.6f), 0.2);
        Did?.Invoke($"drags {what}");
        Stage.Move(to, 0.15);
        Stage.Step();
        Stage.Release();
    }

    /// <summary>What a finger can reach now, scenery apart.</summary>
    protected List<SceneObject> Controls() => Reachable(handler => handler is not Ticklish);

    protected T Any<T>(IReadOnlyList<T> choices) => choices[Whim.Next(choices.Count)];

    List<SceneObject> Reachable(Predicate<IPointerHandler> counts) =>
    [
        .. Game.GetAllInChildren<IPointerHandler>().FindAll(counts).Select(handler => ((Component)handler).Owner).Distinct()
            .Where(thing => thing.Get<Touchable>() is not { IsOpen: false } && Stage.CanTap(thing)),
    ];

    /// <summary>Its place is that of the fingertip.</summary>
    SceneObject? Hand() => Game.GetInChildren<GuidingController>()?.Owner
        ?? Game.GetAllInChildren<PictureHand>().Find(hand => hand.IsShown)?.Owner.Find("HandShort");

    /// <summary>Anywhere but on the shell's close button, which would cut a contact sheet short.</summary>
    Vector2 Anywhere()
    {
        var share = new Vector2(Whim.NextSingle(), Whim.NextSingle());
        return Screen.Size * (share is { X: < 0.1f, Y: > 0.83f } ? share with { X = 1 - share.X } : share);
    }

    Vector2 SomeTarget()
    {
        var targets = Game.GetAllInChildren<DropTarget>().FindAll(target => Screen.WorldRect.Contains(target.DropBounds.Center));
        if (targets.Exists(target => !target.IsUsed) && Whim.Next(8) > 0) targets.RemoveAll(target => target.IsUsed);
        return targets.Count > 0 ? Screen.FromWorld(Any(targets).DropBounds.Center) : Anywhere();
    }

    void Follow(SceneObject hand)
    {
        var (from, to) = Watch(hand);
        if (Vector2.Distance(from, to) > ShortestDrag) Carry(from, to, "like the hand");
        else Stage.Tap(to);
    }

    void HesitateAndErr()
    {
        Idle(seconds: 60, until: () => Controls().Count > 0);
        Idle(LongestHesitation, until: () => Hand() is not null);
        Idle(seconds: 3, until: () => false);
        for (var tries = 0; tries < 3; tries++)
        {
            Idle(seconds: 8, until: () => Controls().Count > 0);
            if (Controls().FindAll(control => IsCorrect(control) == false) is not [_, ..] wrong) return;
            Use(Any(wrong));
            Idle(seconds: 2, until: () => false);
        }
    }

    void RestThumb()
    {
        Idle(seconds: 60, until: () => Controls().Count > 0);
        Stage.Press(ThumbPlace, Thumb);
        Stage.Stepped += Tremble;
    }

    /// <summary>No thumb lies quite still.</summary>
    void Tremble() => InputQueue.Move(Thumb, ThumbPlace + new Vector2(Whim.Next(-3, 4), Whim.Next(-3, 4)));

    void Idle(double seconds, Func<bool> until)
    {
        for (var end = Clock.UnscaledTime + seconds; Clock.UnscaledTime < end && !until();) Stage.Advance(0.2);
    }

    void Misbehave()
    {
        var controls = Controls();
        switch (Whim.Next(12))
        {
            case 0 when controls.Count > 0:
                Stage.Advance(LongestHesitation * Whim.NextDouble());
                break;
            case 1:
                Stage.Press(Aim(controls));
                Stage.Move(Anywhere(), 0.1);
                LeaveTheWindow();
                break;
            case 2 or 3:
                Stage.Tap(Aim(Reachable(_ => true)));
                break;
            case 4 or 5:
                Carry(Aim(controls), Anywhere(), "astray");
                break;
            case 6 or 7:
                var point = Aim(controls);
                Stage.Tap(point);
                Stage.Tap(point);
                break;
            case 8 when controls.Count > 0:
                Stage.Press(Aim(controls));
                Stage.Advance(LongestHesitation * Whim.NextDouble());
                Stage.Release();
                break;
            default:
                UseTwoFingers(Aim(controls), Aim(controls));
                break;
        }
    }

    Vector2 Aim(List<SceneObject> things) => (things.Count > 0 ? Stage.Reach(Any(things)) : null) ?? Anywhere();

    void UseTwoFingers(Vector2 one, Vector2 other)
    {
        Stage.Press(one, finger: 1);
        Stage.Press(other, finger: 2);
        foreach (var finger in (int[])[1, 2])
            if (Whim.Next(2) == 0) Stage.Move(SomeTarget(), 0.15, finger);

        var first = Whim.Next(1, 3);
        Stage.Release(first);
        Stage.Advance(Whim.Next(2) * Whim.NextDouble());
        Stage.Release(3 - first);
    }

    void LeaveTheWindow()
    {
        Runtime.SetFocused(false);
        Runtime.SetPaused(true);
        try
        {
            Stage.Advance(1);
        }
        finally
        {
            Runtime.SetPaused(false);
            Runtime.SetFocused(true);
        }
    }

    void StopIfOver()
    {
        if (isOver()) throw new OperationCanceledException();
        if (Clock.UnscaledTime < deadline) return;
        var state = GameFSMSystem.Of(Game)?.CurrentStateName;
        var told = $"{Game} ({manner}) does not end: it is still in {state}.";
        Assert.Fail(string.Join('\n', [told, .. Stage.Errors.Distinct().Take(10)]));
    }
}
