/*
 * Checks how assets are found, loaded, instantiated and let go through the static Catalogue. Most
 * tests add files through the Stage or register a catalogue file written to its data folder, then
 * load by address and let the Stage run frames until the result is there. Several repeat a load
 * after a failure or a release, since what is remembered between loads is the point in question.
 * The small nested components act from their own hooks, at moments a test could not reach from
 * outside.
 */
using System.Text;

namespace Pivran.Engine.Tests;

public sealed class CatalogueTests : IDisposable
{
    readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Records that the start hook ran, so a test can ask at an exact moment.
    /// </summary>
    sealed class StartWitness : Component
    {
        public bool Started;

        protected override void OnStart() => Started = true;
    }

    [Fact]
    public void Awaited_creation_ends_after_the_start_hooks_and_hidden_parts_do_not_hold_it_up()
    {
        // The inner witness is inactive, so its start hook does not run; creation that waited for
        // it would not end.
        stage.AddFiles(("Game.scene", """<StartWitness at="5 6"><StartWitness active="false"/></StartWitness>"""));
        var parent = new SceneObject("Parent") { AnchoredPosition = new(100, 100) };

        async Task<(SceneObject, bool)> Create()
        {
            var made = await Catalogue.Create("Game", parent);
            // Read directly after the await. A check made once stage.Await has returned could see
            // a start that came too late.
            return (made, made.Require<StartWitness>().Started);
        }
        var (game, startedByThen) = stage.Await(Create());

        Assert.True(startedByThen);
        // The parent stands at (100, 100), yet the local position stays (5, 6): the place in the
        // scene text is relative to the parent.
        Assert.Equal((parent, new Vector2(5, 6)), (game.Parent, game.LocalPosition));
    }

    sealed class ScreenCloser : Component
    {
        /// <summary>
        /// Removes the parent while the new instance is still waking, before its creation can be
        /// reported as complete.
        /// </summary>
        protected override void OnWake() => Owner.Parent!.Destroy();
    }

    [Fact]
    public void Creation_ends_as_cancelled_when_the_parent_goes_in_the_very_frame_in_which_the_template_arrives()
    {
        stage.AddFiles(("Game.scene", "<ScreenCloser/>"));

        Assert.ThrowsAny<OperationCanceledException>(() => stage.Open("Game", new SceneObject("Screen")));
    }

    [Fact]
    public void All_who_wait_for_the_start_hooks_go_on_before_the_picture_is_drawn()
    {
        var resumed = 0;
        async Task Create()
        {
            await World.WhenStarted();
            resumed++;
        }

        // All three waits are started by one posted action, so they wait for the same start phase.
        MainThread.Post(() => Task.WhenAll(Create(), Create(), Create()).Forget());
        var resumedAtDrawing = 0;
        // The count is copied inside the draw callback. Waiters resumed one per frame, or only
        // after drawing, would leave it below 3.
        FrameLoop.Step(Stage.FrameSeconds, draw: () => resumedAtDrawing = resumed);

        Assert.Equal(3, resumedAtDrawing);
    }

    /// <summary>
    /// In the first case the wanted file is packed but damaged; in the second the pack holds only
    /// another file. Either failure must be forgotten once a good pack is in place.
    /// </summary>
    [Theory]
    [InlineData("late.txt", "checksum is wrong")]
    [InlineData("other.txt", "lacks this file")]
    public void An_asset_that_failed_in_a_damaged_group_loads_once_that_is_downloaded_again(string packed, string error)
    {
        var (catalogue, group) = (Path.Combine(stage.DataFolder, "catalog.json"), Path.Combine(Catalogue.GroupFolder, "g"));
        Files.Write(catalogue, new CatalogueFile([new("g", IsGroup: true, ["late.txt"])]).ToJson());
        stage.Await(Catalogue.Register(catalogue));
        var damaged = AssetContainer.Pack("popup", [(packed, "here"u8.ToArray())]);
        // Alters the lowest bit of the one byte before the last "PK"; the length and all other
        // bytes stay as packed.
        damaged[damaged.AsSpan().LastIndexOf("PK"u8) - 1] ^= 1;
        Files.Write(group, damaged);
        Assert.Contains(error, Assert.Throws<AssetException>(() => stage.Await(Catalogue.LoadAsync<TextAsset>("late"))).Message);

        // Overwrites the same path without registering the catalogue again, so a failure
        // remembered for the asset or its group would make the next load return null.
        Files.Write(group, AssetContainer.Pack("popup", [("late.txt", "here"u8.ToArray())]));

        Assert.Equal("here", Catalogue.LoadNow<TextAsset>("late")?.Text);
    }

    [Fact]
    public void Every_load_calls_back_once_and_only_an_empty_address_inside_the_call()
    {
        stage.AddFiles(("hello.txt", "hi"));
        List<string> outcomes = [];
        foreach (var address in new[] { "hello", "helo", "" })
            Catalogue.Load<TextAsset>(address, load =>
                outcomes.Add($"{address}:{load.IsValid}:{load.Status}:{load.Result?.Text}"));
        // No frame has run yet. The empty address has already called back with an invalid load,
        // while the found and the misspelt address still have to wait.
        Assert.Equal([":False:None:"], outcomes);

        stage.Advance(0.1);

        // The callbacks may come in any order, so the outcomes are sorted: ':' precedes letters,
        // and "hello" precedes "helo:" because 'l' is less than 'o'. One entry per address shows
        // that none called back twice.
        Assert.Equal([":False:None:", "hello:True:Succeeded:hi", "helo:True:Failed:"], outcomes.Order(StringComparer.Ordinal));
        stage.ExpectLogged("Did you mean 'hello'?");
        Assert.Throws<AssetException>(() => stage.Open("hello"));
    }

    [Fact]
    public void The_newest_catalogue_wins_and_a_name_that_occurs_twice_needs_its_folder()
    {
        stage.AddFiles(("note.txt", "old"), ("A/twin.txt", "a"), ("B/twin.txt", "b"));
        stage.AddFiles(("note.txt", "new"));

        Assert.Equal("new", Catalogue.LoadNow<TextAsset>("note")!.Text);
        Assert.Equal("b", Catalogue.LoadNow<TextAsset>("B/twin")!.Text);
        // Both A and B hold a twin, so the bare name is ambiguous and gives null instead of an
        // arbitrary choice.
        Assert.Null(Catalogue.LoadNow<TextAsset>("twin"));
        Assert.True(Catalogue.HasKey("note"));
        // The static lookup covers the added catalogues, while Main answers for itself alone.
        Assert.False(Catalogue.Main.HasKey("note"));
    }

    [Fact]
    public void An_asset_that_failed_before_its_group_arrived_loads_afterwards()
    {
        var catalogue = Path.Combine(stage.DataFolder, "catalog.json");
        Files.Write(catalogue, new CatalogueFile([new("popup_1.bundle", IsGroup: true, ["late.txt"])]).ToJson());
        stage.Await(Catalogue.Register(catalogue));
        // This early miss must not be remembered, or the load after the group's arrival would fail
        // too.
        Assert.Null(Catalogue.LoadNow<TextAsset>("late"));

        Files.Write(Path.Combine(Catalogue.GroupFolder, "popup_1.bundle"),
            AssetContainer.Pack("popup", [("late.txt", Encoding.UTF8.GetBytes("here"))]));

        Assert.Equal("here", stage.Await(Catalogue.LoadAsync<TextAsset>("late")).Text);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_template_is_kept_while_an_instance_lives_and_let_go_afterwards(bool isShown)
    {
        stage.AddFiles(("Toast.scene", "<Object/>"));
        // Releases its own load at once, so only a living instance can keep the template. The
        // returned reference serves to compare identity.
        SceneObject Template()
        {
            var load = Catalogue.Load<SceneObject>("Toast", null);
            stage.Until(() => load.Status != LoadStatus.None);
            load.Release();
            return load.Result!;
        }

        // With a hidden screen the instance is inactive, and it must hold its template all the
        // same.
        var toast = stage.Open("Toast", new SceneObject("Screen", active: isShown));
        var held = Template();
        Assert.Same(held, Template());

        toast.DestroyNow();
        Assert.NotSame(held, Template());
    }

    /// <summary>
    /// The cases are empty text, JSON cut off in the middle, valid JSON without the container list,
    /// and a file name that climbs out of its folder.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{ \"containers\": [")]
    [InlineData("{}")]
    [InlineData("""{ "containers": [{ "file": "../other.bundle", "assets": [] }] }""")]
    public void A_damaged_catalogue_is_refused(string json)
    {
        var path = Path.Combine(stage.DataFolder, "catalog_1_2.json");
        Files.Write(path, json);

        Assert.Null(stage.Await(Catalogue.Register(path)));
        stage.ExpectLogged("catalog_1_2.json: The catalogue cannot be read");
    }

    /// <summary>
    /// The clip takes the nearest folder as prefix, passing over Sounds: Hens/Sounds/music.ogg
    /// becomes Hens/music. A clip under Shared keeps its bare name.
    /// </summary>
    [Theory]
    [InlineData("Games/Counting/Hens/music.ogg", "Hens/music")]
    [InlineData("Games/Counting/Hens/Sounds/music.ogg", "Hens/music")]
    [InlineData("Games/Counting/music.ogg", "Counting/music")]
    [InlineData("Shared/Sounds/pop.ogg", "pop")]
    public void A_games_clip_is_named_after_its_folder(string path, string name) =>
        Assert.Equal(name, new AssetFile(Stage.Sources, path, []).ClipName);
}
