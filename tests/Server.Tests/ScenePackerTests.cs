/*
 * Builds a small repository of pictures, scenes and two games in the stage's data folder, packs it
 * with Packer.Run and checks the result through the stage, the catalogue and the files on disk.
 * The constructor writes the sources and points the stage at the packaged folder, but packs
 * nothing, so each test calls Packer.Run itself, some after changing a source with Write. Manifest
 * and GameArchive look at the disk anew at each use, so a test that compares two runs must keep
 * the earlier values.
 */
using System.IO.Compression;
using Newtonsoft.Json.Linq;

namespace Pivran.Server.Tests;

/// <summary>Packs a tiny source tree and reads it back as a device does.</summary>
public sealed class ScenePackerTests : IDisposable
{
    const string Picture = """<svg xmlns="http://www.w3.org/2000/svg" width="8" height="4"><rect width="8" height="4"/></svg>""";

    readonly Stage stage = new();
    readonly PackFolders folders;

    public ScenePackerTests()
    {
        var root = Path.Combine(stage.DataFolder, "Repository");
        folders = new(root, Path.Combine(root, "Media"), Path.Combine(root, "Packaged"));
        Files.Write(Path.Combine(root, "library", "course.txt"), "");
        foreach (var picture in new[] { "Shared/Sky/star", "Games/Farm/barn", "Games/Farm/Hens/Art/hen", "Module/Ui/frame" })
            Write($"{picture}.svg", Picture);
        Write("Games/Farm/Hens/game.json", """{ "id": 7, "name": "Hens", "code": "HEN", "address": "Hens" }""");
        // The three pictures come from three places: barn from the folder above the game, hen from
        // the game's own Art folder and star from Shared. Cows uses only star, so a change to barn
        // concerns Hens alone.
        Write("Games/Farm/Hens/Hens.scene",
            """<Image sprite="barn"><Image sprite="hen" at="0"/><Image sprite="star" at="0"/></Image>""");
        Write("Games/Farm/Cows/game.json", """{ "id": 8, "name": "Cows", "code": "COW", "address": "Cows" }""");
        Write("Games/Farm/Cows/Cows.scene", """<Image sprite="star"/>""");
        Write("Module/Ui/Gift.scene", """<Image group="popup" sprite="frame"/>""");
        Write("Module/Ui/Loading.scene", """<Image group="loadingscreen" sprite="frame"/>""");
        Write("Module/Ui/Offline.scene", """<Image sprite="frame"/>""");
        stage.UsePackagedAssets(folders.Packaged);
    }

    JObject Manifest => JObject.Parse(File.ReadAllText(Path.Combine(folders.Packaged, "ab_info.json")));

    public void Dispose() => stage.Dispose();

    void Write(string path, string text) => Files.Write(Path.Combine(folders.Repository, "src", path), text);

    /// <summary>
    /// The hyphen keeps id 7 from matching an archive of id 70. Single also demands that a second
    /// run leaves no older archive of the game behind.
    /// </summary>
    string GameArchive(int id) => Directory.GetFiles(Path.Combine(folders.Media, MediaLayout.Games), $"{id}-*").Single();

    [Fact]
    public void The_first_start_has_its_scenes_and_a_group_brings_the_others()
    {
        Packer.Run(folders);
        stage.Open("Loading");
        stage.Open("Offline");
        // Gift belongs to the group "popup", whose archive has not been unpacked yet.
        Assert.Throws<AssetException>(() => stage.Open("Gift"));

        foreach (var group in Manifest["groups"]!)
        {
            ZipFile.ExtractToDirectory(Path.Combine(folders.Media, (string)group["downloadUrl"]!), Catalogue.GroupFolder);
            Assert.Single(Directory.GetFiles(Catalogue.GroupFolder, $"{group["groupName"]}_*"));
        }

        // The sources here name only two groups, popup and loadingscreen, so the six do not come
        // from them alone.
        Assert.Equal(6, Manifest["groups"]!.Count());
        Assert.Equal("frame", stage.Open<Image>("Gift").Sprite!.Name);
    }

    [Fact]
    public void A_games_archive_holds_all_that_it_names_but_the_shared_files()
    {
        // Hens, with id 7, comes before Cows, with id 8, though the folder names sort the other
        // way.
        Assert.Equal(["Hens", "Cows"], Packer.Run(folders).Main.Games.Select(game => game.Name));
        var version = JArray.Parse(File.ReadAllText(Path.Combine(folders.Media, ".games.json")))[0]["version"];
        var unpacked = Path.Combine(Catalogue.GroupFolder, "Games");
        ZipFile.ExtractToDirectory(GameArchive(7), unpacked);
        // Unpacking alone does not make the scene known; its catalogue must be registered first.
        Assert.False(Catalogue.HasKey("Hens"));

        var locator = stage.Await(Catalogue.Register(Path.Combine(unpacked, $"catalog_7_{version}.json")))!;

        Assert.Equal(["barn", "hen", "star"], stage.Open("Hens").GetAllInChildren<Image>().Select(image => image.Sprite!.Name));
        // The scene showed star just above, yet the game's own catalogue lacks it, so the picture
        // was found outside the archive.
        Assert.False(locator.HasKey("star"));
        Assert.True(Catalogue.Main.HasKey("Hens/game.json"));
    }

    [Fact]
    public void A_games_entry_stays_beside_the_program_though_its_files_say_the_word_game()
    {
        // Puts the word into the skeleton's text and, below, into the name of an object in the
        // scene.
        Write("Games/Farm/Hens/Art/hen.skeleton", "# The hen of this game\nuse idle");
        Write("Games/Farm/Hens/Hens.scene", """<SkeletonGraphic name="game" data="hen"/>""");

        Packer.Run(folders);

        Assert.True(Catalogue.Main.HasKey("Hens/game.json"));
    }

    [Fact]
    public void Only_what_changed_gets_a_new_version()
    {
        Packer.Run(folders);
        var (hens, cows, manifest) = (GameArchive(7), GameArchive(8), $"{Manifest}");

        // The added space changes the file's bytes but not the picture. That is enough for one new
        // file, the archive of Hens, while the archive of Cows and the manifest stay as they were.
        Write("Games/Farm/barn.svg", Picture + " ");
        Assert.Equal(1, Packer.Run(folders).FilesMade);
        Assert.NotEqual(hens, GameArchive(7));
        Assert.Equal((cows, manifest), (GameArchive(8), $"{Manifest}"));

        // The scene stays in its group but loses its picture, so one file is made again and,
        // unlike after the change to barn, the manifest's version moves.
        Write("Module/Ui/Gift.scene", """<Object group="popup"/>""");
        Assert.Equal(1, Packer.Run(folders).FilesMade);
        Assert.NotEqual($"{JObject.Parse(manifest)["version"]}", $"{Manifest["version"]}");
    }

    [Fact]
    public void What_a_killed_packer_left_is_put_right()
    {
        // Sorted, because GetFiles promises no order. Only paths are compared, not contents.
        string[] AllFiles() => [.. Directory.GetFiles(folders.Repository, "*", SearchOption.AllDirectories).Order()];
        Packer.Run(folders);
        var (files, version) = (AllFiles(), $"{Manifest["version"]}");

        // It had written the manifest of a change that was then taken back, but not yet the catalogue.
        Files.Write(Path.Combine(folders.Packaged, "ab_info.json"), $"{Manifest}".Replace(version, "0123456789"));
        // Leaves two temporary files and two bundles that no finished run made; the start bundle
        // bears the same false version as the manifest. The next run must remove all four for the
        // lists to match.
        foreach (var path in (string[])["Media/courses/course-205-1.bundle", "Media/.games.json.1f.tmp",
                     "Packaged/catalog.json.1f.tmp", "Packaged/start-0123456789.bundle"])
            Files.Write(Path.Combine(folders.Repository, path), "half");
        Packer.Run(folders);

        // The sources did not change between the runs, so the false version must give way to the
        // first one.
        Assert.Equal(version, $"{Manifest["version"]}");
        Assert.Equal(files, AllFiles());
    }

    /// <summary>
    /// Each row overwrites one good source before the first packing and gives a part of the
    /// expected message. In the second row the markup breaks after the line end, hence the (2). In
    /// the fifth the address "Cow" matches no scene, as the scene is Cows, and in the last the id
    /// is already that of Hens.
    /// </summary>
    [Theory]
    [InlineData("Module/Ui/Gift.scene", """<Image group="popups"/>""", "Did you mean 'popup'?")]
    [InlineData("Module/Ui/Gift.scene", "<Image>\n<", "Module/Ui/Gift.scene(2)")]
    [InlineData("Games/Farm/Cows/game.json", "{ \"id\": ", "game.json")]
    [InlineData("Games/Farm/Cows/game.json", """{ "id": 8 }""", "A game needs")]
    [InlineData("Games/Farm/Cows/game.json", """{ "id": 8, "name": "Cows", "code": "C", "address": "Cow" }""",
        "must name one scene")]
    [InlineData("Games/Farm/Cows/game.json", """{ "id": 7, "name": "Cows", "code": "C", "address": "Cows" }""", "share the id 7")]
    public void A_mistake_in_the_sources_stops_the_build_with_its_place(string path, string text, string expected)
    {
        Write(path, text);

        // Throws accepts exactly SourceException, so a parser's own exception that came through
        // unwrapped would fail the row.
        Assert.Contains(expected, Assert.Throws<SourceException>(() => Packer.Run(folders)).Message);
    }
}
