using Newtonsoft.Json.Linq;
using Pivran.Course;
using Pivran.Event;
using Pivran.Model.Game.Play;
using Pivran.Tools;
using PivranBase.Observer;

namespace Pivran.Testing;

/// <summary>
/// What holds for every game. It knows none of them, and fails with a sentence that says what went wrong and when.
/// Its games follow one another on one stage, as in a lesson.
/// </summary>
/// <param name="sample">The configuration that is played.</param>
public sealed class GameCheck(Stage stage, string address, string sample)
{
    /// <summary>Long frames save time, and show what depends on the frame rate.</summary>
    const double ShortFrame = 1 / 30.0, LongFrame = 1 / 12.0;

    /// <summary>How long a closed game is watched: longer than any idle hint.</summary>
    const double Vigil = 20;

    readonly GameModel model = GameSample.Model(sample);

    // Of the game that is being played.
    string how;
    Leftovers leftovers;
    GamePlayer player;
    SpokenLines lines;
    double began;
    int earlierEndings;

    /// <summary>The game time within which the sample must end.</summary>
    public double Patience { get; init; } = 1500;

    double Seconds => Math.Round(Clock.UnscaledTime - began, 4);

    bool HasEnded => stage.Endings.Count > earlierEndings;

    /// <summary>Under taps, drags, two fingers and pauses the sample is played to its end, once.</summary>
    public void PlaysToOneEnd(int seed) => PlayToOneEnd(seed, Manner.Wild, "played wildly");

    /// <summary>A thumb that only holds the tablet takes nothing from the finger that plays.</summary>
    public void PlaysBesideThumb(int seed) => PlayToOneEnd(seed, Manner.HoldsTablet, "played while a thumb rests on the edge");

    /// <summary>Closed in each state, as each clip begins and just after it, the game is gone without a trace.</summary>
    public void ClosesCleanly(int seed)
    {
        foreach (var (seconds, moment) in Moments(seed))
        {
            // The same seed plays the same game again.
            Start(model, seed, LongFrame, $"closed {moment}");
            Play(Manner.Thorough, until: () => Seconds >= seconds || HasEnded);
            CloseAndWatch();
            ExpectNone(stage.Errors);
        }
    }

    /// <summary>A game whose sample is {} needs no content, and is spared.</summary>
    public void ClosesWithNothingToPlay()
    {
        if (JToken.Parse(model.JsonConfig!) is not JContainer { HasValues: true } config) return;
        ExpectToClose(model with { JsonConfig = "" }, "started without a configuration");
        ExpectToClose(model with { JsonConfig = "{}" }, "started with the configuration {}");
        if (model.DictionaryGameWord.Count > 0)
            ExpectToClose(model with { DictionaryGameWord = [] }, "started without its words");

        var lists = config.DescendantsAndSelf().OfType<JArray>().ToList();
        lists.ForEach(list => list.Clear());
        if (lists.Count > 0) ExpectToClose(model with { JsonConfig = config.ToString() }, "started with empty lists");
    }

    void PlayToOneEnd(int seed, Manner manner, string what)
    {
        Start(model, seed, ShortFrame, what);
        Play(manner, until: () => HasEnded);
        var end = Seconds + 1;
        Play(Manner.Eager, until: () => Seconds > end);
        ExpectNone(stage.Errors);
        ExpectOnly(player.Ending);
        CloseAndWatch();
    }

    void ExpectToClose(GameModel content, string what)
    {
        Start(content, seed: 1, LongFrame, what);
        while (!HasEnded && Seconds < Vigil) stage.Step();
        ExpectOnly(TypeEvent.CloseGame);
        CloseAndWatch();
    }

    /// <summary>Notes when each state and each clip first comes. All words of one state count as one clip.</summary>
    List<KeyValuePair<double, string>> Moments(int seed)
    {
        var voices = model.DictionaryGameWord.Values.SelectMany(word => word.ListAudio)
            .Select(voice => voice.AudioClip).ToHashSet();
        HashSet<string> seen = [];
        SortedDictionary<double, string> moments = new() { [0] = "at once" };

        Mixer.Played += NoteClip;
        Start(model, seed, LongFrame, "played through");
        Play(Manner.Thorough, until: () =>
        {
            Note($"in {stage.StateName}", Seconds);
            return HasEnded;
        });
        Mixer.Played -= NoteClip;
        var end = Seconds;
        CloseAndWatch();
        return [.. moments.Where(moment => moment.Key < end)];

        void NoteClip(AudioClip clip)
        {
            var name = voices.Contains(clip) ? $"a word in {stage.StateName}" : $"the clip {clip.Name}";
            Note($"during {name}", Seconds);

            // By then what waited for the clip has taken its next step.
            Note($"just after {name}", Seconds + clip.Length + 2 * LongFrame);
        }

        void Note(string moment, double seconds)
        {
            if (seen.Add(moment)) moments.TryAdd(seconds, moment);
        }
    }

    void Start(GameModel content, int seed, double frameLength, string what)
    {
        how = $"{what}, with the seed {seed}";
        SoundListenner.EnsureInScene();
        leftovers = new Leftovers();
        earlierEndings = stage.Endings.Count;
        stage.FrameLength = frameLength;
        Chance.Seed(seed);
        began = Clock.UnscaledTime;
        lines = new SpokenLines(fault => ExpectNone([fault]));
        stage.StartGame(address, content);
        player = GamePlayer.For(stage, stage.Game, seed);
    }

    void Play(Manner manner, Func<bool> until) => player.Play(() =>
    {
        ExpectNone(Leftovers.WaitsWithoutToken());
        lines.Listen();
        return until();
    }, manner, Patience);

    void CloseAndWatch()
    {
        var endings = stage.Endings.Count;
        List<string> faults = [];
        GameCleanup.Close(stage.Game);
        if (stage.Endings.Count > endings) faults.Add("It ended while it was being closed.");

        ObserverManager.Raised += NoteEvent;
        Mixer.Played += NoteSound;
        stage.Step(3);
        faults.AddRange(leftovers.Find());
        stage.FrameLength = Clock.LongestFrame;
        stage.Advance(Vigil);
        ObserverManager.Raised -= NoteEvent;
        Mixer.Played -= NoteSound;
        ExpectNone(faults);

        void NoteEvent(Type channel) => faults.Add($"It raised {channel.Name} afterwards.");

        void NoteSound(AudioClip clip) => faults.Add($"It played {clip.Name} afterwards.");
    }

    void ExpectOnly(TypeEvent ending)
    {
        var endings = stage.Endings.Skip(earlierEndings).Select(each => each.TypeEvent).ToList();
        if (!endings.SequenceEqual([ending]))
            ExpectNone([$"It must raise {ending} once, but raised [{string.Join(", ", endings)}]."]);
    }

    void ExpectNone(IEnumerable<string> faults)
    {
        if (faults.Any()) Assert.Fail(string.Join('\n', [$"{address}, {how}:", .. faults.Distinct().Take(10)]));
    }
}
