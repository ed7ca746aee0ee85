/*
 * Packs small text files into container bytes in memory, opens them again from bytes or from a
 * file, and checks what can be loaded by name. The tests share only the Stage, which completes
 * awaited tasks, supplies a data folder and collects logged errors. xUnit builds a new instance
 * for each test case, so each has its own Stage and Dispose ends it.
 */
using System.Text;

namespace Pivran.Engine.Tests;

public sealed class AssetContainerTests : IDisposable
{
    readonly Stage stage = new();

    static byte[] Pack(params (string Path, string Text)[] files) =>
        AssetContainer.Pack("story_7", files.Select(file => (file.Path, Encoding.UTF8.GetBytes(file.Text))));

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_same_files_give_the_same_bytes_and_a_sorted_lower_case_listing()
    {
        var bytes = Pack(("Story/Page_2.json", "2"), ("story/a.json", "a"), ("Story/Page_10.json", "10"));
        Assert.Equal(bytes, Pack(("Story/Page_10.json", "10"), ("story/a.json", "a"), ("Story/Page_2.json", "2")));

        var container = stage.Await(AssetContainer.FromBytesAsync(bytes))!;

        Assert.Equal("story_7", container.Name);
        // The order is by character, not by number: page_10 comes before page_2 because '1' is
        // less than '2'.
        Assert.Equal(["story/a.json", "story/page_10.json", "story/page_2.json"], container.Names);
        // Task.WhenAll returns results in the order of its tasks, so the texts line up with the
        // sorted names whichever load ends first.
        Assert.Equal(["a", "10", "2"], stage.Await(Task.WhenAll(container.Names.Select(container.LoadAsync<TextAsset>))).Select(asset => asset!.Text));
    }

    [Theory]
    [InlineData("assets/story/word.json", true)]
    [InlineData("story/word.json", true)]
    [InlineData("WORD.json", true)]
    [InlineData("word", true)]
    [InlineData("ord", false)]
    [InlineData("tory/word.json", false)]
    [InlineData("", false)]
    public void An_asset_is_found_by_any_end_of_its_path(string name, bool found)
    {
        // The leading byte order mark must not reach the loaded text. Word.strings has the same
        // stem, so "word" must still lead to the JSON file. "ord" and "tory/word.json" fail
        // because a match has to begin at a path separator or at the start.
        var container = AssetContainer.FromBytes(Pack(("Assets/Story/Word.json", "\uFEFFchữ"),
            ("Assets/Story/Word.strings", "")))!;

        Assert.Equal(found ? new TextAsset("Word", "chữ") : null, container.Load<TextAsset>(name));
        Assert.Null(container.Load<SceneObject>(name));
        stage.ExpectNoErrors();
    }

    [Fact]
    public void A_container_outlives_its_file_and_closing_it_can_destroy_what_it_gave()
    {
        var path = Path.Combine(stage.DataFolder, "a.bundle");
        Files.Write(path, Pack(("card.scene", "<Object/>")));
        var container = AssetContainer.Open(path)!;
        // From here on, a load that went back to the path would fail.
        File.Delete(path);

        var template = stage.Await(container.LoadAsync<SceneObject>("card"));
        Assert.Same(template, container.Load<SceneObject>("card"));
        container.Close(destroyLoaded: true);

        Assert.True(template!.IsDestroyed);
        Assert.Null(container.Load<SceneObject>("card"));
    }

    [Fact]
    public void A_missing_file_is_named_in_the_log()
    {
        Assert.Null(stage.Await(AssetContainer.OpenAsync(Path.Combine(stage.DataFolder, "gone.bundle"))));
        stage.ExpectLogged("gone.bundle: The asset container cannot be read");
    }

    [Fact]
    public void No_damage_crashes_or_gives_wrong_content()
    {
        const string Text = "The cat sat on the mat. The dog sat on the log.";
        var whole = Pack(("page.json", Text));
        for (var place = 0; place < whole.Length; place++)
        {
            // A fresh copy for each place keeps the damage to one byte, and XOR with a value other
            // than zero is certain to change it.
            byte[] flipped = [.. whole];
            flipped[place] ^= 0x55;
            // The second form cuts the pack short, from zero bytes up to one byte less than the
            // whole. A null at any stage falls back to Text and passes, so refusal is accepted and
            // only different content fails.
            foreach (var damaged in new[] { flipped, whole[..place] })
                Assert.Equal(Text, AssetContainer.FromBytes(damaged)?.Load<TextAsset>("page")?.Text ?? Text);
        }
        stage.ExpectLogged("This is no asset container, or a damaged one");
        stage.ExpectLogged("its checksum is wrong");
    }
}
