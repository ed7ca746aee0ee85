namespace Pivran.Testing;

/// <summary>
/// Whether a game answers a child who goes by what can be seen: who touches a thing at its rim, lets a piece go anywhere on the
/// picture of its place, only waits or taps the speaker until it is shown what to do, copies the hand, or takes the other one of two
/// words that read the same.
/// </summary>
public sealed class SightCheck(Stage stage, string address, string sample, int seed)
    : ReplayCheck(stage, address, sample, seed)
{
    /// <summary>Shares of the screen to which an answer may be carried.</summary>
    static readonly Vector2[] Places =
        [new(0.5f), new(0.5f, 0.9f), new(0.5f, 0.1f), new(0.9f, 0.5f), new(0.2f, 0.5f), new(0.9f, 0.9f)];

    /// <summary>In pixels, for what is drawn to be looked at.</summary>
    const int Width = 480;

    /// <summary>How different a pixel must be to count as seen. Soft shadows and glows are paler.</summary>
    const float Visible = 0.6f;

    /// <summary>In percent: how much of a thing may be seen and yet not answer.</summary>
    const int MostDeaf = 12;

    /// <summary>On these two pieces that read the same are compared.</summary>
    const int MostPlacesTried = 3;

    /// <summary>How long a game is watched for things to touch and for the hand.</summary>
    const double Vigil = 150;

    /// <summary>How long the hand is waited for where nothing was answered wrongly.</summary>
    const double LongestIdleTime = 20;

    /// <summary>What slides in is at rest then. Help may come at the third silence of the most patient game.</summary>
    const double Arrival = 5, LongestWait = 50;

    /// <summary>For so long only right answers must have moved. Where all float about, a wrong one follows sooner.</summary>
    const double Alone = 3;

    /// <summary>In world units: by how much a thing must move to be noticed.</summary>
    const float Noticeable = 0.1f;

    protected override void Check()
    {
        ThingsAnswerWhereTheyAreSeen();
        PlacesTakeAPieceWhereTheyAreSeen();
        WhoCarriesAnAnswerHasChosenIt();
        WhoCopiesTheHandIsRight();
        WordsThatReadTheSameAreJudgedAlike();
    }

    void ThingsAnswerWhereTheyAreSeen()
    {
        HashSet<string> measured = [];
        for (var fresh = 1; fresh > 0;)
        {
            Begin(() => Fresh().Any(), patience: Vigil);
            var kinds = Fresh().DistinctBy(KindOf).ToList();
            var names = kinds.ConvertAll(KindOf);
            fresh = kinds.Count;
            foreach (var thing in kinds)
            {
                var seen = Seen(thing.Owner);
                var deaf = seen.Count(point => Input.ObjectsAt(point).FirstOrDefault()?.GetInParents<Touchable>() is null);
                if (100 * deaf > MostDeaf * seen.Count)
                    Report($"{100 * deaf / seen.Count} % of what one sees of {thing.Owner} is deaf.");
            }

            if (fresh > 0)
            {
                WhoWaitsIsShownWhatToDo();
                Begin(() => Fresh().Any(), patience: Vigil);
                if (Open<Touchable>().Exists(IsSpeaker)) WhoWaitsIsShownWhatToDo(tapsSpeaker: true);
            }

            measured.UnionWith(names);
        }

        IEnumerable<Touchable> Fresh() => Open<Touchable>().Where(thing => !measured.Contains(KindOf(thing)));

        static string KindOf(Touchable thing) => thing.GetType().Name + thing.Owner.Name.TrimEnd([.. "0123456789"]);
    }

    /// <summary>
    /// The hand comes, or a right answer moves. The question alone helps no child who knows no English, however often it is asked.
    /// </summary>
    void WhoWaitsIsShownWhatToDo(bool tapsSpeaker = false)
    {
        var (began, state, endings) = (Clock.UnscaledTime, Stage.StateName, Stage.Endings.Count);
        var nextTap = tapsSpeaker ? began + BetweenTaps : double.PositiveInfinity;
        Dictionary<Touchable, List<Rect>> rest = [];
        double? beckons = null;
        while (Clock.UnscaledTime < began + LongestWait)
        {
            if (Clock.UnscaledTime >= nextTap
                && Open<Touchable>().Find(thing => IsSpeaker(thing) && Stage.CanTap(thing.Owner)) is { } speaker)
            {
                nextTap += BetweenTaps;
                Stage.Tap(speaker.Owner);
            }

            Stage.Step();
            if (Stage.Game.IsMissing() || Stage.Endings.Count > endings || Player.SeesHand || Player.SeesOtherHelp) return;
            var things = Open<Touchable>().FindAll(thing => !IsSpeaker(thing));
            if (Clock.UnscaledTime < began + Arrival) rest = things.ToDictionary(thing => thing, PartsOf);
            var moved = things.FindAll(HasMoved);
            if (moved.Exists(thing => GamePlayer.IsCorrect(thing.Owner) == false)) beckons = double.PositiveInfinity;
            else if (moved.Count > 0) beckons ??= Clock.UnscaledTime;
            if (Clock.UnscaledTime > beckons + Alone) return;
        }

        Report($"A child who only {(tapsSpeaker ? "taps the speaker" : "waits")} in {state} is not shown what to do. "
            + "Let the hand come or the right answer move, at the third silence at the latest.");

        bool HasMoved(Touchable thing) => rest.TryGetValue(thing, out var parts) && parts.Zip(PartsOf(thing)).Any(part =>
            Vector2.Distance(part.First.Min, part.Second.Min) > Noticeable);

        static List<Rect> PartsOf(Touchable thing) =>
            thing.Owner.GetAllInChildren<Graphic>().ConvertAll(part => part.Owner.WorldBounds);
    }

    void PlacesTakeAPieceWhereTheyAreSeen()
    {
        var choices = Begin().FindAll(choice => choice.Thing.Get<DragPiece>() is not null);
        var index = choices.FindIndex(choice => PictureOf(choice.Target) is not null);
        if (index < 0) return;
        var (thing, target, picture) = (choices[index].Thing.Name, choices[index].Target.Name, PictureOf(choices[index].Target));
        var verdict = Give(index, Middle);
        foreach (var share in (Vector2[])[Middle, new(0.5f, 1)])
            Compare($"{thing} at {share} of the picture of {target}", Give(index, share, place: picture),
                "In the middle of the place it", verdict);
    }

    /// <summary>Carried away from all answers, a button brings the same as tapped. Those for sliding fingers are spared.</summary>
    void WhoCarriesAnAnswerHasChosenIt()
    {
        // Both for equally long: what else the game says may wait until a word is over.
        const double Held = 0.3;
        var tapped = BringsFirstAnswer(Tap);
        var carried = BringsFirstAnswer(Carry);
        Compare("An answer that is carried away", carried, "A tapped one", tapped);

        string BringsFirstAnswer(Action<SceneObject> gesture)
        {
            Begin(() => Reachable().Any());
            return Reachable().FirstOrDefault() is { } answer
                ? Listen(() => gesture(answer.Owner), End.LetGo, withWords: false)
                : "";
        }

        IEnumerable<AnswerButton> Reachable() =>
            Open<AnswerButton>().Where(button => button is not IHoverHandler && Stage.CanTap(button.Owner));

        void Tap(SceneObject thing)
        {
            Stage.Press(thing);
            Stage.Advance(Held);
        }

        void Carry(SceneObject thing)
        {
            var from = Stage.PointOf(thing);
            var free = Places.Select(share => share * Screen.Size).Where(point =>
                !Input.ObjectsAt(point).Any(under => under.GetInParents<AnswerButton>() is not null));
            Stage.Press(thing);
            Stage.Move(free.MaxBy(point => Vector2.Distance(point, from)), Held);
        }
    }

    void WhoCopiesTheHandIsRight()
    {
        if (!AwaitHand()) return;
        var touch = Touch.Miss;
        var brings = Listen(() => touch = Player.CopyHand(), End.LetGo, withWords: false);
        if (touch == Touch.Miss)
        {
            Report("The hand presses where nothing answers.");
            return;
        }

        var choices = ChoiceCount();
        AwaitHand();
        var nothing = touch == Touch.Drag
            ? Listen(() => Player.CopyHand(), End.TakenAway, withWords: false)
            : Listen(() => Player.CopyHand(onlyWatches: true), End.LetGo, withWords: false);
        if (brings.Split(", ").Contains("wrong")) Report($"Who does the same as the hand is wrong: [{brings}].");
        if (brings == nothing && choices == ChoiceCount()) Report($"Who does the same as the hand hears no answer: [{nothing}].");

        // Walking up to something may be answered without a sound.
        int ChoiceCount() => Stage.Game.IsMissing() ? 0 : Player.Choices().Count;
    }

    bool AwaitHand()
    {
        Begin(() => Player.SeesHand, Manner.Thorough, Vigil, settles: 0);
        if (Sees()) return true;

        // Where scenery can be touched early, that child has waited at the wrong time.
        Begin(() => Open<Touchable>().Count > 0, settles: 0);
        for (var latest = Clock.UnscaledTime + LongestIdleTime; Clock.UnscaledTime < latest && !Sees();) Stage.Step();
        return Sees();

        bool Sees() => !Stage.Game.IsMissing() && Player.SeesHand;
    }

    /// <summary>Two words are made the same. What one of them brings, the other must bring too.</summary>
    void WordsThatReadTheSameAreJudgedAlike()
    {
        var content = Model;
        Begin(() => Answers(isRight: true).Any() && Answers(isRight: false).Any());
        if (Answers(isRight: true).FirstOrDefault() is { } right
            && Answers(isRight: false).FirstOrDefault(text => text != right) is { } wrong)
        {
            Merge(wrong, into: right);
            Begin(() => Answers(isRight: true).Any() && Answers(isRight: false).Any());
            if (Answers(isRight: true).Contains(right) && Answers(isRight: false).Contains(right))
                Report($"\"{right}\" is right and wrong at once.");
            Model = content;
        }

        var texts = Begin().Where(choice => choice.Thing.Get<DragPiece>() is not null).Select(choice => TextOf(choice.Thing))
            .Where(text => text != "").Distinct().Take(2).ToList();
        if (texts.Count < 2) return;
        Merge(texts[1], into: texts[0]);
        var choices = Begin();
        var twins = choices.FindAll(choice => TextOf(choice.Thing) == texts[0])
            .ToLookup(choice => choice.Target, choices.IndexOf);
        foreach (var pair in twins.Where(same => same.Count() > 1).Take(MostPlacesTried))
            Compare($"One \"{texts[0]}\"", Verdict(pair.First()), "Its twin", Verdict(pair.Last()));
        Model = content;

        // What else is heard may tell how far the game has come.
        string Verdict(int answer) => string.Join(", ", Give(answer, Middle).Split(", ").Intersect(["right", "wrong"]));
    }

    void Merge(string text, string into)
    {
        if (Model.DictionaryGameWord.Values.FirstOrDefault(word => word.Text == into) is not { } kept) return;
        Model = Model with
        {
            DictionaryGameWord = Model.DictionaryGameWord.ToDictionary(
                each => each.Key,
                each => each.Value.Text == text ? each.Value with { Text = kept.Text, ListImage = kept.ListImage } : each.Value),
        };
    }

    /// <summary>The words on the open answers that the game holds for right, or for wrong.</summary>
    IEnumerable<string> Answers(bool isRight) =>
        Open<AnswerButton>().Where(answer => answer.IsCorrect == isRight).Select(answer => TextOf(answer.Owner))
            .Where(text => text != "");

    static bool IsSpeaker(Touchable thing) => thing.Owner.GetInChildren<Loudspeaker>() is not null;

    static string TextOf(SceneObject thing) => thing.GetInChildren<Text>()?.Value ?? "";

    List<T> Open<T>() where T : Touchable => Stage.Game.IsMissing() ? [] : Stage.Game.GetAllInChildren<T>().FindAll(thing =>
        thing.IsOpen && thing.Owner.WorldBounds.Size.X > 0.3f && Screen.WorldRect.Contains(thing.Owner.WorldBounds.Center));

    /// <summary>The screen points at which the screen would look different without it, sound waves apart.</summary>
    static List<Vector2> Seen(SceneObject thing)
    {
        thing.GetInChildren<Loudspeaker>()?.Owner.Find("Waves")?.SetActive(false);
        var group = thing.GetOrAdd<CanvasGroup>();
        var alpha = group.Alpha;
        var with = Pixels();
        group.Alpha = 0;
        var without = Pixels();
        group.Alpha = alpha;
        return
        [
            .. from pixel in Enumerable.Range(0, with.Length)
               where Difference(with[pixel], without[pixel]) > Visible
               select new Vector2(pixel % Width + 0.5f, pixel / Width + 0.5f) * Screen.Size.X / Width,
        ];
    }

    /// <summary>Where most of it is seen, in world units. What sticks out thinly does not count.</summary>
    static Rect? PictureOf(SceneObject thing)
    {
        var seen = Seen(thing).ConvertAll(point => Screen.ToWorld(point));
        if (seen.Count == 0) return null;
        var (columns, rows) = (seen.Select(point => point.X).Order().ToList(), seen.Select(point => point.Y).Order().ToList());
        var rim = seen.Count / 300;
        return Rect.Between(new(columns[rim], rows[rim]), new(columns[^(rim + 1)], rows[^(rim + 1)]));
    }

    static Color[] Pixels()
    {
        var picture = Screen.Capture(Width);
        var pixels = picture.GetPixels();
        picture.Destroy();
        return pixels;
    }

    static float Difference(Color one, Color other) =>
        Math.Abs(one.R - other.R) + Math.Abs(one.G - other.G) + Math.Abs(one.B - other.B);
}
