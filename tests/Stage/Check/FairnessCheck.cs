namespace Pivran.Testing;

/// <summary>
/// Whether a game is fair to small fingers. What an answer brings in the middle of a place, it must bring all over that place.
/// </summary>
public sealed class FairnessCheck(Stage stage, string address, string sample, int seed)
    : ReplayCheck(stage, address, sample, seed)
{
    /// <summary>Among these a right and a wrong one are found.</summary>
    const int MostAnswersTried = 12;

    static readonly Vector2[] Edges = [new(0.06f, 0.5f), new(0.94f, 0.5f), new(0.5f, 0.06f), new(0.5f, 0.94f)];
    static readonly Vector2[] Corners = [new(0.08f, 0.08f), new(0.92f, 0.08f), new(0.08f, 0.92f), new(0.92f, 0.92f)];

    /// <summary>With right and wrong answers on edges and in corners, slipping fingers, lost presses, and mere taps.</summary>
    protected override void Check()
    {
        ReachesEachAnswer();
        LostPressesChooseNothing();
        var choices = Math.Min(Begin().Count, MostAnswersTried);
        var verdicts = Enumerable.Range(0, choices).Select(index => (Index: index, Brings: Give(index, Middle)))
            .DistinctBy(choice => choice.Brings).Take(2).ToList();
        verdicts.ForEach(verdict => HoldsAllOverThePlace(verdict.Index, verdict.Brings));
        if (choices > 0 && Begin()[0].Thing.Get<DragPiece>() is not null)
        {
            if (verdicts.TrueForAll(verdict => Give(verdict.Index, Middle, End.TakenAway) == verdict.Brings))
                Report(verdicts.Count > 1
                    ? "A piece is judged though the system has taken the finger away."
                    : "A right drop, a wrong one and one that the system ends sound alike. Give each verdict a sound of its own.");
            TapsAreNoAnswers();
        }
    }

    void TapsAreNoAnswers()
    {
        Compare("A tap that slips", Tap(slip: 0.9f), "A still one", Tap(slip: 0));
        Compare("A press that the system ends at once", Tap(slip: 0, End.TakenAway, withWords: false),
            "One that it ends later", Give(0, Middle, End.TakenAway));
        if (BringsHelp(afterTap: false) && !BringsHelp(afterTap: true)) Report("After a mere tap no help comes any more.");
    }

    void HoldsAllOverThePlace(int index, string verdict)
    {
        var name = Name(Begin()[index]);
        foreach (var share in Edges) Compare($"{name} at {share}", Give(index, share), "In the middle it", verdict);

        // A piece that mostly lies beside the place may go home unjudged.
        foreach (var share in Corners)
            if (Give(index, share) is var brings && brings != verdict && brings != Give(index, Middle, End.TakenAway))
                Compare($"{name} at {share}", brings, "In the middle it", verdict);
    }

    /// <summary>A finger on a button, also on a round one, must not touch its neighbour. A smaller one may lie on it.</summary>
    void ReachesEachAnswer()
    {
        Begin(() => Buttons().Count > 1);
        foreach (var button in Buttons())
        {
            for (var angle = 0f; angle < MathF.Tau; angle += MathF.PI / 12)
            {
                var share = Middle + 0.45f * new Vector2(MathF.Cos(angle), MathF.Sin(angle));
                var finger = Screen.FromWorld(button.Owner.ToWorld(button.Owner.Rect.PointAt(share)));
                var hit = Input.ObjectsAt(finger).FirstOrDefault()?.GetInParents<GameButton>();
                if (hit is null || hit == button || button.Owner.WorldBounds.Contains(hit.Owner.WorldBounds.Center)) continue;
                Report($"A finger on {button.Owner} touches {hit.Owner}.");
            }
        }
    }

    /// <summary>Keys and fish are judged at the release. If the system ends the press, a right one brings the same as a wrong one.</summary>
    void LostPressesChooseNothing()
    {
        Begin(() => Keys().Count > 1 || !Stage.Game.GetAllInChildren<Touchable>(includeInactive: true).Exists(IsKey));
        var brought = Enumerable.Range(0, Keys().Count).Select(index =>
        {
            Begin(() => Keys().Count > 1);
            return Listen(() => Stage.Press(Keys()[index].Owner), End.TakenAway, withWords: false);
        }).Distinct().ToList();
        if (brought.Count > 1) Report($"Presses that the system ends bring [{string.Join("] or [", brought)}].");
    }

    List<Touchable> Keys() =>
        Stage.Game.GetAllInChildren<Touchable>().FindAll(thing => IsKey(thing) && thing.IsOpen && Stage.CanTap(thing.Owner));

    static bool IsKey(Touchable thing) => thing is IReleaseHandler and not DragPiece;

    List<GameButton> Buttons() => Stage.Game.GetAllInChildren<GameButton>().FindAll(button => button.IsOpen);

    string Tap(float slip, End end = End.LetGo, bool withWords = true)
    {
        var thing = Begin()[0].Thing;
        return Listen(() => Player.Take(thing, slip), end, withWords);
    }

    /// <summary>Whether an idle child is shown or told something.</summary>
    bool BringsHelp(bool afterTap)
    {
        var thing = Begin()[0].Thing;
        if (afterTap) Player.Take(thing, slip: 0);
        if (afterTap) Stage.Release();
        Stage.Advance(3);
        Stage.FrameLength = LongFrame;
        var hears = false;
        Mixer.Played += Note;
        for (var latest = Clock.UnscaledTime + Patience; Clock.UnscaledTime < latest && !hears && !Player.SeesHand;) Stage.Step();
        Mixer.Played -= Note;
        return hears || Player.SeesHand;

        void Note(AudioClip clip) => hears = true;
    }

    static string Name(Choice choice) => $"{choice.Thing.Name} on {choice.Target.Name}";
}
