using Pivran.Model.Game.Play;
using Pivran.Tools;

namespace Pivran.Testing;

/// <summary>
/// Plays one moment of a game again and again, with the same seed, and compares what follows. So it needs no right answers.
/// </summary>
public abstract class ReplayCheck(Stage stage, string address, string sample, int seed)
{
    protected const double LongFrame = 1 / 12.0, ShortFrame = 1 / 30.0;

    /// <summary>How long the moment is waited for, and how long help.</summary>
    protected const double Patience = 60;

    /// <summary>Of a child who only taps.</summary>
    protected const double BetweenTaps = 4;

    protected static readonly Vector2 Middle = new(0.5f);

    readonly List<string> faults = [];
    SpokenLines lines;

    /// <summary>How the finger leaves the screen.</summary>
    protected enum End { LetGo, TakenAway }

    protected Stage Stage => stage;

    /// <summary>What is played.</summary>
    protected GameModel Model { get; set; } = GameSample.Model(sample);

    protected GamePlayer Player { get; private set; }

    public void Run()
    {
        stage.Stepped += ListenToLines;
        Check();
        stage.Stepped -= ListenToLines;
        if (faults.Count > 0) Assert.Fail(string.Join('\n', [$"{address}, with the seed {seed}:", .. faults.Distinct()]));
    }

    protected abstract void Check();

    protected void Report(string fault) => faults.Add(fault);

    protected void Compare(string what, string brings, string other, string otherBrings)
    {
        if (brings != otherBrings) Report($"{what} brings [{brings}]. {other} brings [{otherBrings}].");
    }

    /// <summary>Plays a new game until the first choice, and gives all answers that are possible there.</summary>
    protected List<Choice> Begin()
    {
        Begin(() => Player.Choices().Count > 0);
        return stage.Game.IsMissing() ? [] : Player.Choices();
    }

    /// <summary>Plays a new game until then, or until it will not come.</summary>
    protected void Begin(Func<bool> until, Manner manner = Manner.Eager, double patience = Patience, double settles = 0.5)
    {
        SoundListenner.EnsureInScene();
        stage.FrameLength = LongFrame;
        Chance.Seed(seed);
        var endings = stage.Endings.Count;
        lines = new SpokenLines(Report);
        stage.StartGame(address, Model);
        Player = GamePlayer.For(stage, stage.Game, seed);
        var latest = Clock.UnscaledTime + patience;
        Player.Play(() => stage.Endings.Count > endings || Clock.UnscaledTime > latest || until(), manner);
        stage.FrameLength = ShortFrame;
        if (settles > 0) stage.Advance(settles);
    }

    /// <summary>Passes another place, and holds the thing over that share of its own, or of the place that is given.</summary>
    protected string Give(int index, Vector2 share, End end = End.LetGo, Rect? place = null)
    {
        var choices = Begin();
        var choice = place is { } named ? choices[index] with { Place = named } : choices[index];
        var point = choice.Place.PointAt(share);
        var others = choices.Select(other => other.Place.Center).Where(place => place != choice.Place.Center);
        var passing = others.DefaultIfEmpty(point).MinBy(place => Vector2.Distance(place, point));
        return Listen(() => Player.Hold(choice, point, passing), end, withWords: false);
    }

    /// <summary>Tells which sounds a gesture brings, and in which state the game is afterwards.</summary>
    protected string Listen(Action gesture, End end, bool withWords)
    {
        var words = Model.DictionaryGameWord.Values.SelectMany(word => word.ListAudio).Select(voice => voice.AudioClip).ToHashSet();
        SortedSet<string> heard = [];
        Mixer.Played += Note;
        gesture();
        if (end == End.LetGo) stage.Release();
        else LoseFocus();
        stage.Advance(Player.VerdictSeconds);
        Mixer.Played -= Note;
        return string.Join(", ", heard.Append($"state {stage.StateName}"));

        void Note(AudioClip clip)
        {
            if (withWords || !words.Contains(clip)) heard.Add(clip.Name);
        }
    }

    void ListenToLines() => lines.Listen();

    void LoseFocus()
    {
        Runtime.SetFocused(false);
        stage.Step();
        Runtime.SetFocused(true);
    }
}
