namespace Pivran.Testing;

/// <summary>
/// Whether a game in which things must be dragged shows so to the child who needs it: who only waits, or only taps. It must do so
/// more than once. A game that takes a tap for the drag is spared.
/// </summary>
public sealed class DragHelpCheck(Stage stage, string address, string sample, int seed)
    : ReplayCheck(stage, address, sample, seed)
{
    const int Showings = 2;

    /// <summary>A tapped thing may speak for longer than the child waits.</summary>
    const double Vigil = 90;

    /// <summary>In world units: how far the hand must go with its finger down, and how near its goal a piece has flown.</summary>
    const float ShortestCarry = 1, AtGoal = 0.3f;

    enum Sight { Nothing, NothingToDrag, HandThatCarries, PieceThatGoesByItself }

    protected override void Check()
    {
        var sightOfTapper = Watch(BetweenTaps);
        if (sightOfTapper is Sight.NothingToDrag or Sight.PieceThatGoesByItself) return;
        if (sightOfTapper == Sight.Nothing) Report("A child who only taps is not shown again how to drag.");
        if (Watch(double.PositiveInfinity) == Sight.Nothing) Report("A child who only waits is not shown again how to drag.");
    }

    Sight Watch(double betweenTaps)
    {
        Begin(() => Player.Draggables().Count > 0);
        if (Stage.Game.IsMissing() || Player.Draggables().Count == 0) return Sight.NothingToDrag;
        Stage.FrameLength = LongFrame;
        var end = Clock.UnscaledTime + Vigil;
        var nextTap = Clock.UnscaledTime + betweenTaps;
        SceneObject? tapped = null;
        Vector2? from = null;
        var hasCarried = false;
        var showings = 0;
        var endings = Stage.Endings.Count;
        for (var taps = 0; Clock.UnscaledTime < end && !Stage.Game.IsMissing(); Stage.Step())
        {
            if (Clock.UnscaledTime >= nextTap)
            {
                nextTap += betweenTaps;
                if (Player.Draggables() is [_, ..] things) Stage.Tap(tapped = things[taps++ % things.Count]);
                else if (tapped.OrNull() is { } busy) Stage.Tap(Stage.PointOf(busy)); // it may be enlarged, and closes then
            }

            if (tapped.OrNull() is { } piece && IsAtGoal(piece)) return Sight.PieceThatGoesByItself;
            if (Stage.Endings.Count > endings) return Sight.PieceThatGoesByItself; // taps alone have won the game
            if (Player.HandPresses is not { } finger) (from, hasCarried) = (null, false);
            else if (!hasCarried && Vector2.Distance(from ??= finger, finger) > ShortestCarry)
            {
                hasCarried = true;
                if (++showings == Showings) return Sight.HandThatCarries;
            }
        }

        return Sight.Nothing;
    }

    bool IsAtGoal(SceneObject piece) => Stage.Game.GetAllInChildren<DropTarget>().Exists(target =>
        target.Owner != piece && Vector2.Distance(target.Owner.Position, piece.Position) < AtGoal);
}
