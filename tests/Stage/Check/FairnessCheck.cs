using Pivran.Model.Game.Play;
using Pivran.Tools;

namespace Pivran.Testing;

/// <summary>
/// Whether a game is fair to small fingers. It knows no right answers: it plays the first moment of a choice again and again, with
/// the same seed, and compares what follows. What an answer brings in the middle of a place, it must bring all over that place.
/// </summary>
public sealed class FairnessCheck(Stage stage, string address, string sample, int seed)
{
    const double LongFrame = 1 / 12.0, ShortFrame = 1 / 30.0;

    /// <summary>How long the first choice is waited for, and how long help.</summary>
    const double Patience = 60;

    /// <summary>Among these a right and a wrong one are found.</summary>
    const int MostAnswersTried = 12;

    static readonly Vector2 Middle = new(0.5f);
    static readonly Vector2[] Edges = [new(0.06f, 0.5f), new(0.94f, 0.5f), new(0.5f, 0.06f), new(0.5f, 0.94f)];
    static readonly Vector2[] Corners = [new(0.08f, 0.08f), new(0.92f, 0.08f), new(0.08f, 0.92f), new(0.92f, 0.92f)];

    readonly GameModel model = GameSample.Model(sample);
    readonly List<string> faults = [];
    GamePlayer player;

    /// <summary>How the finger leaves the screen.</summary>
    enum End { LetGo, TakenAway }

    /// <summary>With right and wrong answers on edges and in corners, slipping fingers, lost presses, and mere taps.</summary>
    public void Run()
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
                faults.Add("A piece is judged though the system has taken the finger away.");
            TapsAreNoAnswers();
        }

        if (faults.Count > 0) Assert.Fail(string.Join('\n', [$"{address}, with the seed {seed}:", .. faults.Distinct()]));
    }

    void TapsAreNoAnswers()
    {
        Compare("A tap that slips", Tap(slip: 0.9f), "A still one", Tap(slip: 0));
        Compare("A press that the system ends at once", Tap(slip: 0, End.TakenAway, withWords: false),
            "One that it ends later", Give(0, Middle, End.TakenAway));
        if (BringsHelp(afterTap: false) && !BringsHelp(afterTap: true)) faults.Add("After a mere tap no help comes any more.");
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
                faults.Add($"A finger on {button.Owner} touches {hit.Owner}.");
            }
        }
    }

    /// <summary>Keys and fish are judged at the release. If the system ends the press, a right one brings the same as a wrong one.</summary>
    void LostPressesChooseNothing()
    {
        Begin(() => Keys().Count > 1 || !stage.Game.GetAllInChildren<Touchable>(includeInactive: true).Exists(IsKey));
        var brought = Enumerable.Range(0, Keys().Count).Select(index =>
        {
            Begin(() => Keys().Count > 1);
            return Listen(() => stage.Press(Keys()[index].Owner), End.TakenAway, withWords: false);
        }).Distinct().ToList();
        if (brought.Count > 1) faults.Add($"Presses that the system ends bring [{string.Join("] or [", brought)}].");
    }

    List<Touchable> Keys() =>
        stage.Game.GetAllInChildren<Touchable>().FindAll(thing => IsKey(thing) && thing.IsOpen && stage.CanTap(thing.Owner));

    static bool IsKey(Touchable thing) => thing is IReleaseHandler and not DragPiece;

    List<GameButton> Buttons() => stage.Game.GetAllInChildren<GameButton>().FindAll(button => button.IsOpen);

    List<Choice> Begin()
    {
        Begin(() => player.Choices().Count > 0);
        return stage.Game.IsMissing() ? [] : player.Choices();
    }

    /// <summary>Plays a new game until then, or until it will not come.</summary>
    void Begin(Func<bool> until)
    {
        SoundListenner.EnsureInScene();
        stage.FrameLength = LongFrame;
        Chance.Seed(seed);
        var endings = stage.Endings.Count;
        stage.StartGame(address, model);
        player = GamePlayer.For(stage, stage.Game, seed);
        var latest = Clock.UnscaledTime + Patience;
        player.Play(() => stage.Endings.Count > endings || Clock.UnscaledTime > latest || until());
        stage.FrameLength = ShortFrame;
        stage.Advance(0.5);
    }

    string Give(int index, Vector2 share, End end = End.LetGo)
    {
        var choices = Begin();
        var choice = choices[index];
        var point = choice.Place.PointAt(share);
        var others = choices.Select(other => other.Place.Center).Where(place => place != choice.Place.Center);
        var passing = others.DefaultIfEmpty(point).MinBy(place => Vector2.Distance(place, point));
        return Listen(() => player.Hold(choice, point, passing), end, withWords: false);
    }

    string Tap(float slip, End end = End.LetGo, bool withWords = true)
    {
        var thing = Begin()[0].Thing;
        return Listen(() => player.Take(thing, slip), end, withWords);
    }

    /// <summary>Tells which sounds a gesture brings, and in which state the game is afterwards.</summary>
    string Listen(Action gesture, End end, bool withWords)
    {
        var words = model.DictionaryGameWord.Values.SelectMany(word => word.ListAudio).Select(voice => voice.AudioClip).ToHashSet();
        SortedSet<string> heard = [];
        Mixer.Played += Note;
        gesture();
        if (end == End.LetGo) stage.Release();
        else LoseFocus();
        stage.Advance(player.VerdictSeconds);
        Mixer.Played -= Note;
        return string.Join(", ", heard.Append($"state {stage.StateName}"));

        void Note(AudioClip clip)
        {
            if (withWords || !words.Contains(clip)) heard.Add(clip.Name);
        }
    }

    void LoseFocus()
    {
        Runtime.SetFocused(false);
        stage.Step();
        Runtime.SetFocused(true);
    }

    /// <summary>Whether an idle child is shown or told something.</summary>
    bool BringsHelp(bool afterTap)
    {
        var thing = Begin()[0].Thing;
        if (afterTap) player.Take(thing, slip: 0);
        if (afterTap) stage.Release();
        stage.Advance(3);
        stage.FrameLength = LongFrame;
        var hears = false;
        Mixer.Played += Note;
        for (var latest = Clock.UnscaledTime + Patience; Clock.UnscaledTime < latest && !hears && !player.SeesHand;) stage.Step();
        Mixer.Played -= Note;
        return hears || player.SeesHand;

        void Note(AudioClip clip) => hears = true;
    }

    void Compare(string what, string brings, string other, string otherBrings)
    {
        if (brings != otherBrings) faults.Add($"{what} brings [{brings}]. {other} brings [{otherBrings}].");
    }

    static string Name(Choice choice) => $"{choice.Thing.Name} on {choice.Target.Name}";
}
