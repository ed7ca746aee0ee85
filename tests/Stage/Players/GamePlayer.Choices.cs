namespace Pivran.Testing;

/// <summary>An answer that a game judges: the thing, and the place on which the child can put it, in world units.</summary>
public sealed record Choice(SceneObject Thing, SceneObject Target, Rect Place);

/// <summary>What a finger has done.</summary>
public enum Touch { Miss, Tap, Drag }

// How a child who drags or steers gives one answer of several.
public partial class GamePlayer
{
    const double LongestHint = 5;

    /// <summary>How long after the release the game may take to show its verdict.</summary>
    public virtual double VerdictSeconds => 2.5;

    public bool SeesHand => Hand() is not null;

    /// <summary>Whether the game shows in a way of its own what to do.</summary>
    public virtual bool SeesOtherHelp => false;

    /// <summary>Where the hand presses now, in world units.</summary>
    public Vector2? HandPresses => Hand() is { } hand && IsPressing(hand) ? hand.Position : null;

    /// <summary>The open things that a finger can drag.</summary>
    public List<SceneObject> Draggables() =>
    [
        .. Game.GetAllInChildren<Touchable>().Where(thing => thing is IDragHandler && thing.IsOpen && Stage.CanTap(thing.Owner))
            .Select(thing => thing.Owner),
    ];

    /// <summary>All that could be given now, likely right ones first.</summary>
    public virtual List<Choice> Choices()
    {
        var pieces = Game.GetAllInChildren<DragPiece>().FindAll(piece => piece.IsOpen && Stage.CanTap(piece.Owner));
        if (pieces.Count == 0) return [];
        var targets = Game.GetAllInChildren<DropTarget>()
            .FindAll(target => !target.IsUsed && Screen.WorldRect.Contains(target.DropBounds.Center));
        return
        [
            .. from piece in pieces
               orderby piece.IsCorrect descending
               from target in targets
               where target.Owner != piece.Owner
               select new Choice(piece.Owner, target.Owner, target.Owner.WorldBounds.Intersection(target.DropBounds)),
        ];
    }

    /// <summary>Passes one place and holds the thing over another, within the answer's place.</summary>
    public virtual void Hold(Choice choice, Vector2 over, Vector2 passing)
    {
        Take(choice.Thing);
        Stage.Move(Screen.FromWorld(passing), 0.2);

        // Some hang from the finger: then their middle is what the child puts there, with the finger still in the place.
        var hanging = choice.Thing.WorldBounds.Center - choice.Thing.Position;
        Stage.Move(Screen.FromWorld(Vector2.Clamp(over - hanging, choice.Place.Min, choice.Place.Max)), 0.2);
        Stage.Step(2);
    }

    /// <summary>Presses it with a finger that slips, by a share of what is still a tap.</summary>
    public void Take(SceneObject thing, float slip = 0.9f)
    {
        var point = Stage.Reach(thing) ?? Stage.PointOf(thing);
        Stage.Press(point);
        Stage.Move(point + slip * Input.TapSlip * Vector2.Normalize(new(-1, 0.7f)), 0.1);
    }

    /// <summary>Watches the hand and then, unless it only watches, does exactly the same, but keeps the finger down.</summary>
    public Touch CopyHand(bool onlyWatches = false)
    {
        if (Hand() is not { } hand) return Touch.Miss;
        var (from, to) = Watch(hand);
        if (onlyWatches || !Answers(from)) return Touch.Miss;
        Stage.Press(from);
        if (Vector2.Distance(from, to) <= ShortestDrag) return Touch.Tap;
        Stage.Move(to, 0.8);
        Stage.Step(2);
        return DragPiece.Held is null ? Touch.Tap : Touch.Drag;

        // Scenery answers any touch.
        static bool Answers(Vector2 point)
        {
            var thing = Input.ObjectsAt(point).FirstOrDefault();
            while (thing is not null && thing.Get<IPointerHandler>() is null) thing = thing.Parent;
            return thing?.Get<IPointerHandler>() is not (null or Ticklish);
        }
    }

    /// <summary>Where the hand presses, and where it lets go.</summary>
    (Vector2 From, Vector2 To) Watch(SceneObject hand)
    {
        for (var latest = Clock.UnscaledTime + 3; IsShown() && !IsPressing(hand) && Clock.UnscaledTime < latest;) Stage.Step();
        var from = Screen.FromWorld(hand.Position);
        var to = from;
        var pressed = Input.ObjectsAt(from).FirstOrDefault();
        var grip = pressed?.ToLocal(hand.Position) ?? Vector2.Zero;
        var latestEnd = Clock.UnscaledTime + LongestHint; // one that rubs never rests
        for (var end = Clock.UnscaledTime + 1; Clock.UnscaledTime < end && IsShown() && IsPressing(hand); Stage.Step())
        {
            var place = Screen.FromWorld(hand.Position);
            if (place != to) end = Math.Min(latestEnd, Clock.UnscaledTime + 0.2);
            to = place;
        }

        // What walks or swims on takes its place along.
        return (pressed.IsMissing() ? from : Screen.FromWorld(pressed.ToWorld(grip)), to);

        bool IsShown() => Hand() == hand;
    }

    /// <summary>Only the word games' hand has a picture of its own for that.</summary>
    static bool IsPressing(SceneObject hand) => hand.Get<Image>() is not { Alpha: 0 };
}
