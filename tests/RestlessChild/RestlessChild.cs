using System.Text.RegularExpressions;
using Pivran.Course;

namespace Pivran.Restless;

/// <summary>A finger that goes everywhere. In some spells it is patient, so that stories and games also get finished.</summary>
sealed partial class RestlessChild(Stage stage, Witness witness, Random whim)
{
    const double LongestWayHome = 300;

    static readonly string[] Typed = ["hat", "con mèo", "แมว", "'%_\"<b>", "1519597", "a@b.c", new('w', 1000)];

    /// <summary>How often things of each name have been tapped: the new ones attract most.</summary>
    readonly Dictionary<string, int> taps = [];

    static bool IsAtHome => CourseManager.IsHomeState(Witness.State) && Witness.State != StateName.HomeSearch;

    public void PlayFor(double seconds)
    {
        var isPatient = whim.Next(2) == 0;
        for (var end = witness.Seconds + seconds * (isPatient ? 3 : 1); witness.Seconds < end;)
        {
            if (isPatient && World.Find<GameFSMSystem>()?.Owner is { } game && whim.Next(8) > 0)
                PlayGame(game, Math.Min(end, witness.Seconds + 60));
            else if (isPatient && Witness.State == StateName.StoryLearning && whim.Next(3) > 0)
                ListenAndTurn();
            else
                Fidget(isPatient);
            stage.Advance(whim.NextDouble() * (isPatient ? 3 : 1));
        }
    }

    /// <summary>With a working server, from anywhere, by touch alone.</summary>
    public void FindTheWayHome()
    {
        for (var end = witness.Seconds + LongestWayHome; !(IsAtHome && stage.CanTap("LessonsTab") || stage.CanTap("HostButton"));)
        {
            if (witness.Seconds > end)
                throw new InvalidOperationException($"There is no way out of {Witness.State}.");

            var controls = Controls();
            var exits = controls.FindAll(control => WayOut().IsMatch(control.Name));
            if (controls is not [])
                Tap(Any(exits is [] || whim.Next(3) == 0 ? controls : exits));
            stage.Advance(1);
        }
    }

    [GeneratedRegex("Close|Back|Ok|End|Menu|Skip|Confirm|Exit|Quit|Leave|Yes|Retry")]
    private static partial Regex WayOut();

    List<SceneObject> Controls() =>
    [
        .. World.FindAll<IPointerHandler>().Select(handler => ((Component)handler).Owner).Distinct()
            .Where(stage.CanTap),
    ];

    T Any<T>(IReadOnlyList<T> choices) => choices[whim.Next(choices.Count)];

    Vector2 Anywhere() => Screen.Size * new Vector2(whim.NextSingle(), whim.NextSingle());

    void PlayGame(SceneObject game, double until)
    {
        witness.Note($"plays {game.Name}");
        GamePlayer.For(stage, game, whim.Next()).Play(() => game.IsMissing() || witness.Seconds > until);
    }

    void ListenAndTurn()
    {
        witness.Note("listens and turns the page");
        stage.Advance(9);
        stage.Drag(new Vector2(1500, 500), new Vector2(600, 500));
    }

    void Fidget(bool isPatient)
    {
        var controls = Controls();
        if (isPatient && controls.FindAll(control => !WayOut().IsMatch(control.Name)) is [_, ..] onward && whim.Next(6) > 0)
            controls = onward;

        switch (whim.Next(12))
        {
            case 0 or 1:
                witness.Note("drags");
                stage.Drag(Anywhere(), Anywhere(), whim.NextDouble() / 2);
                break;
            case 2:
                witness.Note("taps anywhere");
                stage.Tap(Anywhere());
                break;
            case 3 when controls is not []:
                var point = Tap(Any(controls));
                stage.Step(whim.Next(4));
                stage.Tap(point);
                break;
            case 4 when controls is not []:
                TapWithTwoFingers(Any(controls), Any(controls));
                break;
            default:
                if (controls is not [])
                    Tap(controls.MinBy(control => (1 + taps.GetValueOrDefault(control.Name)) * whim.NextDouble())!);
                break;
        }
    }

    Vector2 Tap(SceneObject control)
    {
        witness.Note($"taps {control}");
        taps[control.Name] = taps.GetValueOrDefault(control.Name) + 1;
        var point = Stage.Reach(control)!.Value;
        var isField = control.Get<TextField>() is not null;
        stage.Tap(point);
        if (isField)
        {
            stage.Type(Any(Typed));
            stage.PressKey(Key.Enter);
        }

        return point;
    }

    void TapWithTwoFingers(SceneObject one, SceneObject other)
    {
        witness.Note($"taps {one} and {other} at once");
        var (first, second) = (Stage.Reach(one)!.Value, Stage.Reach(other)!.Value);
        stage.Press(first, finger: 1);
        stage.Press(second, finger: 2);
        stage.Release(1);
        stage.Release(2);
    }
}
