using Pivran.Course;

namespace Pivran.GameSheet;

/// <summary>A picture of the game, and what was done and heard since the one before.</summary>
/// <param name="IsNovel">It shows a state, a sound or a kind of gesture for the first time.</param>
sealed record Moment(double Seconds, string State, List<string> Events, bool IsNovel, RenderTexture Picture);

/// <summary>Lets a game be played, and takes a picture a little after each thing that is new, and now and then.</summary>
sealed class Photographer(Stage stage)
{
    const int PictureWidth = 1280;
    const double AfterState = 0.7, AfterSound = 0.35, ShortestGap = 0.3, LongestGap = 3;

    readonly List<Moment> moments = [];
    readonly HashSet<string> seen = [];
    readonly Queue<string> unreported = [];
    readonly SortedSet<double> due = [];
    string state = "";
    double began;

    double Now => Clock.UnscaledTime - began;

    public void Play(string address, string? config, int seed)
    {
        Mixer.Played += clip => Note(clip.Name.Split('/')[^1], AfterSound);
        var shell = stage.Open<CanvasGamePlayController>(CanvasGamePlayController.Template);
        stage.StartGame(address, config);
        began = Clock.UnscaledTime;
        stage.Stepped += Watch;

        var player = GamePlayer.For(stage, stage.Game, seed);
        player.Did += gesture => Note($"[{gesture}]", delay: 0, kind: gesture.Split(' ')[0]);
        player.Play(() => stage.Endings.Count > 0, Manner.Thorough, seconds: 600);
        Shoot(isNovel: true);

        if (stage.Endings[0].Data is not LessonEndGameData { ShowAnimationEndGame: true }) return;
        stage.Stepped -= Watch;
        state = "Celebration";
        GameCleanup.End(stage.Game);
        shell.ShowAnimationEndGame(() => { });
        stage.Advance(1.5);
        Shoot(isNovel: true);
    }

    /// <summary>Thins the pictures out where they lie closest together, the novel ones last.</summary>
    public List<Moment> KeyMoments(int atMost)
    {
        while (moments.Count > atMost)
        {
            var dullest = Enumerable.Range(1, moments.Count - 2).MinBy(Worth);
            moments[dullest + 1].Events.InsertRange(0, moments[dullest].Events);
            moments[dullest].Picture.Destroy();
            moments.RemoveAt(dullest);
        }

        return moments;
    }

    double Worth(int index)
    {
        var gap = moments[index + 1].Seconds - moments[index - 1].Seconds;
        var isOnlyOfItsState = moments.Count(other => other.State == moments[index].State) == 1;
        return gap * (moments[index].IsNovel ? 8 : 1) * (isOnlyOfItsState ? 100 : 1);
    }

    void Note(string what, double delay, string? kind = null)
    {
        unreported.Enqueue(what);
        if (seen.Add(kind ?? what)) due.Add(Now + delay);
    }

    void Watch()
    {
        if (GameFSMSystem.Of(stage.Game)?.CurrentStateName is { } name && name != state)
        {
            state = name;
            if (seen.Add($"state {name}")) due.Add(Now + AfterState);
        }

        var gap = Now - (moments.LastOrDefault()?.Seconds ?? -LongestGap + AfterState);
        if (gap >= ShortestGap && due.RemoveWhere(time => time <= Now) > 0) Shoot(isNovel: true);
        else if (gap >= LongestGap) Shoot(isNovel: false);
    }

    void Shoot(bool isNovel)
    {
        moments.Add(new Moment(Now, state, [.. unreported], isNovel, Screen.Capture(PictureWidth)));
        unreported.Clear();
    }
}
