namespace Pivran.Testing;

/// <summary>An answer that a game judges: the thing, and the place on which the child can put it, in world units.</summary>
public sealed record Choice(SceneObject Thing, SceneObject Target, Rect Place);

// How a child who drags or steers gives one answer of several.
public partial class GamePlayer
{
    /// <summary>How long after the release the game may take to show its verdict.</summary>
    public virtual double VerdictSeconds => 2.5;

    public bool SeesHand => Hand() is not null;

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
}
