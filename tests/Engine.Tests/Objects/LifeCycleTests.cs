/*
 * Checks when component hooks run, and how copying, destroying and reparenting treat a tree of
 * scene objects. Witness notes its hooks as "owner.hook" in the static list calls, and Calls()
 * returns those notes and empties the list, so an assertion covers only what happened since the
 * last reading. Time moves only when a test steps the stage or FrameLoop. Tests of placement use
 * no notes and compare world corners instead.
 */
namespace Pivran.Engine.Tests;

public sealed class LifeCycleTests : IDisposable
{
    static readonly List<string> calls = [];

    readonly Stage stage = new();

    /// <summary>
    /// The list is static and outlives the instance that xUnit makes for each test, so leftovers of
    /// an earlier test must go.
    /// </summary>
    public LifeCycleTests() => calls.Clear();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Reading also clears. Some tests call this and drop the text, to discard the notes of their
    /// set-up.
    /// </summary>
    static string Calls()
    {
        var text = string.Join(' ', calls);
        calls.Clear();
        return text;
    }

    [Fact]
    public void A_tree_wakes_inside_the_copy_and_starts_before_it_is_drawn()
    {
        var template = SceneObject.NewTemplate("a");
        template.Add<Witness>();
        new SceneObject("b", template).Add<Witness>();
        var hidden = new SceneObject("c", template, active: false).Add<Witness>();
        // A step passes over the template, and the empty text shows that its components run no
        // hooks.
        stage.Step();
        Assert.Equal("", Calls());

        var copy = template.Copy();
        Assert.Equal("a.wake a.enable b.wake b.enable", Calls());
        // FrameLoop is stepped directly so that the drawing can add its own note. The expected
        // text has no "frame": the step that starts a component does not yet run its OnFrame.
        FrameLoop.Step(0.01, () => calls.Add("draw"));
        Assert.Equal("a.start b.start draw", Calls());

        // hidden belongs to the template, so its counterpart in the copy is looked up by name.
        copy.Find(hidden.Owner.Name)!.SetActive(true);
        Assert.Equal("c.wake c.enable", Calls());
        copy.SetActive(false);
        stage.Step();
        // c was switched on and off again between two steps, so it is disabled without ever having
        // noted a start.
        Assert.Equal("a.disable b.disable c.disable", Calls());
    }

    [Fact]
    public void What_is_destroyed_while_a_new_tree_starts_is_not_drawn_once_more()
    {
        var placeholder = new SceneObject("placeholder");
        async Task Fill()
        {
            await World.WhenStarted();
            placeholder.Destroy();
        }

        // Posting makes Fill begin inside the coming frame. Its await resumes once new objects
        // have started, and the destruction it then asks for must take effect before the same
        // frame draws.
        MainThread.Post(() => Fill().Forget());
        // Starting with true makes the test fail too if the draw callback is not called at all.
        var wasDrawn = true;
        FrameLoop.Step(Stage.FrameSeconds, draw: () => wasDrawn = !placeholder.IsMissing());

        Assert.False(wasDrawn);
    }

    [Fact]
    public void A_search_of_the_whole_scene_allocates_only_its_answer()
    {
        var parent = new SceneObject("root");
        for (var depth = 0; depth < 50; depth++) parent = new SceneObject("child", parent);
        // A first search gets one-time allocations out of the way, so that the measured one shows
        // only its own.
        World.FindAll<Witness>();

        var before = GC.GetAllocatedBytesForCurrentThread();
        World.FindAll<Witness>();

        // The bound of 100 bytes leaves room for an empty answer but not for something allocated
        // per object along the 51 visited. The counter covers this thread alone, so other threads
        // don't disturb it.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100);
    }

    [Fact]
    public void The_condemned_stay_until_the_end_of_the_frame_and_then_read_as_missing()
    {
        var parent = new SceneObject("parent");
        var witness = new SceneObject("b", new SceneObject("a", parent)).Add<Witness>();
        var token = witness.DestroyToken;
        stage.Step();
        Calls();

        parent.Children[0].Destroy();
        // Destroy only marks the object. Until the step ends it is still a child, and its
        // components still run a last OnFrame before disable and destroy.
        Assert.Single(parent.Children);
        Assert.False(witness.IsMissing());
        stage.Step();

        Assert.Equal("b.frame b.disable b.destroy", Calls());
        Assert.Empty(parent.Children);
        Assert.True(witness.IsMissing() && witness.Owner.IsMissing() && token.IsCancellationRequested);
    }

    [Fact]
    public void A_failing_hook_ends_only_itself_and_runs_again()
    {
        // Click is invoked after the frame note, so the failing hook still leaves its mark. Two
        // steps give two errors and two notes for each object, which shows that neither a nor b is
        // dropped.
        new SceneObject("a").Add<Witness>().Click = () => throw new InvalidOperationException("broken");
        new SceneObject("b").Add<Witness>();
        stage.Step();
        Calls();

        stage.Step(2);

        Assert.Equal("a.frame b.frame a.frame b.frame", Calls());
        Assert.Equal(2, stage.Errors.Count);
    }

    [Fact]
    public void A_copy_points_at_its_own_parts_and_forgets_what_happened_at_run_time()
    {
        var outside = new SceneObject("outside");
        var original = new SceneObject("a").Add<Witness>();
        var inner = new SceneObject("b", original.Owner).Add<Witness>();
        (original.Friends, original.Seat, original.Click, original.Score) = ([inner.Owner, outside], new(inner), inner.Count, 5);

        // References into the copied tree are redirected to the copy's parts, even inside the Seat
        // record and the target of Click, while outside stays shared. Score lacks [Scene] and
        // restarts at 0 instead of 5. The click therefore raises innerCopy alone, giving (0, 1,
        // 0).
        var copy = original.Copy();
        var innerCopy = copy.Owner.Children[0].Require<Witness>();
        copy.Click!();

        Assert.Equal([innerCopy.Owner, outside], copy.Friends);
        Assert.Same(innerCopy, copy.Seat!.Who);
        Assert.Same(inner, original.Seat.Who);
        Assert.Equal((0, 1, 0), (copy.Score, innerCopy.Score, inner.Score));
    }

    [Fact]
    public void Awaiting_the_start_also_covers_what_the_waiter_before_has_created()
    {
        async Task CreateTwo()
        {
            foreach (var name in new[] { "a", "b" })
            {
                new SceneObject(name).Add<Witness>();
                await World.WhenStarted();
                calls.Add("data");
            }
        }

        // The method runs up to its first await at once, so a exists before the step. b is created
        // in the middle of that step and must still be started within it, as only one step is run.
        var creating = CreateTwo();
        stage.Step();

        Assert.True(creating.IsCompleted);
        Assert.Equal("a.wake a.enable a.start data b.wake b.enable b.start data", Calls());
    }

    [Fact]
    public void Stretched_children_follow_their_parent_and_reparenting_keeps_the_world_placement()
    {
        // At scale 0.01 the board measures 4 by 2 around (1, 0), so its top left corner is (-1,
        // 1). With a width of 800 it spans -3 to 5, and the strip, 50 high, fills 0.5 to 1 below
        // the top edge.
        var board = new SceneObject("board") { Size = new(400, 200), Scale = new(0.01f), Position = new(1, 0) };
        var strip = new SceneObject("strip", board) { AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0, 1) };
        strip.Height = 50;
        Assert.Equal(new Vector2(-1, 1), strip.Position);

        board.Width = 800;
        Assert.Equal([new(-3, 0.5f), new(-3, 1), new(5, 1), new(5, 0.5f)], strip.WorldCorners());

        // Corners run from bottom left by way of the top to bottom right, which is index 3. The
        // new parent's scale brings in rounding, hence the tolerance.
        strip.SetParent(new SceneObject("other") { Size = new(10, 10), Scale = new(2), Position = new(7, 7) });
        Assert.True(Vector2.Distance(new(5, 0.5f), strip.WorldCorners()[3]) < 1e-4);
    }

    /// <summary>
    /// A scale of -1 and a yaw of 180 are two ways to mirror the parent; the turn of 40 adds a
    /// rotation to either.
    /// </summary>
    [Theory]
    [InlineData(-1, 0, 0)]
    [InlineData(1, 180, 0)]
    [InlineData(-1, 0, 40)]
    [InlineData(1, 180, 40)]
    public void A_turned_card_keeps_its_place_when_it_moves_into_a_mirrored_parent_and_out_again(float scale, float yaw, float turn)
    {
        var card = new SceneObject("card") { Size = new(10, 4), Position = new(3, 2), Rotation = 30 };
        // Both moves are compared with these first corners, pair by pair, so a drift can't add up
        // unseen and a swap of corners counts as a failure.
        var corners = card.WorldCorners();

        card.SetParent(new SceneObject("parent") { Scale = new(scale, 1), Yaw = yaw, Rotation = turn, Position = new(1, 1) });
        ExpectSamePlace();
        card.SetParent(null);
        ExpectSamePlace();

        void ExpectSamePlace() => Assert.All(
            corners.Zip(card.WorldCorners()), pair => Assert.True(Vector2.Distance(pair.First, pair.Second) < 1e-4f, $"{pair}"));
    }

    [Scene]
    sealed record Place(Witness Who);

    /// <summary>
    /// The members marked [Scene] are those a copy must carry over. Score is left unmarked to stand
    /// for state gained at run time.
    /// </summary>
    sealed class Witness : Component
    {
        [Scene] public List<SceneObject> Friends = [];
        [Scene] public Place? Seat;
        [Scene] public Action? Click;
        public int Score;

        public void Count() => Score++;

        protected override void OnWake() => Note("wake");

        protected override void OnEnable() => Note("enable");

        protected override void OnStart() => Note("start");

        protected override void OnDisable() => Note("disable");

        protected override void OnDestroy() => Note("destroy");

        protected override void OnFrame()
        {
            Note("frame");
            Click?.Invoke();
        }

        void Note(string hook) => calls.Add($"{Owner.Name}.{hook}");
    }
}
