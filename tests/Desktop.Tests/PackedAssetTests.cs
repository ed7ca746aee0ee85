using System.IO.Compression;
using Pivran.Server;

namespace Pivran.Desktop.Tests;

public sealed class PackedAssetTests
{
    [Theory]
    [InlineData("PopupNetworkError")]
    [InlineData("LoadingScreenCanvas")]
    [InlineData("Module")]
    [InlineData("TransitionScreenView")]
    public void What_the_first_start_shows_needs_no_download(string address)
    {
        using var stage = new Stage();
        stage.UsePackagedAssets();

        Assert.True(stage.Await(Catalogue.LoadAsync<SceneObject>(address)).IsTemplate);
    }

    [Theory]
    [InlineData("<Object>\n  <Imige/></Object>", "Cows.scene(2): There is no component or scene record 'Imige'. Did you mean 'Image'?")]
    [InlineData("""<Image sprite="bern"/>""", "Cows.scene(1): sprite=\"bern\": There is no file 'bern' for a Sprite. Did you mean 'barn'?")]
    [InlineData("""<Image sprite="moon"/>""", "There is no file 'moon' for a Sprite. Did you mean 'library/words/nature/moon'?")]
    public void A_scene_with_a_mistake_stops_the_build(string scene, string expected) =>
        Assert.EndsWith(expected, Assert.Single(MistakesOf(scene)));

    [Fact]
    public void One_build_names_all_mistakes_but_none_that_only_follows_from_another()
    {
        var mistakes = MistakesOf("""
            <Object>
              <Imige name="Sky"><Image name="Sun"/></Imige>
              <Image size="400 auto" sprite="bern"/>
              <Object at="left"/>
              <Button click="Sun.Rise"/>
            </Object>
            """, popup: """<Image sprit="barn"/>""");

        Assert.Collection(mistakes,
            mistake => Assert.Contains("Cows.scene(2): There is no component", mistake),
            mistake => Assert.Contains("Cows.scene(3): sprite=", mistake),
            mistake => Assert.Contains("Cows.scene(4): at=", mistake),
            mistake => Assert.Contains("Popup.scene(1): <Image> has no 'sprit'", mistake));
    }

    static IEnumerable<string> MistakesOf(string scene, string popup = "<Object/>")
    {
        using var stage = new Stage();
        void Write(string path, string text) => Files.Write(Path.Combine(stage.DataFolder, path), text);
        const string Picture = """<svg xmlns="http://www.w3.org/2000/svg" width="8" height="4"/>""";
        Write("library/course.txt", "");
        Write("library/words/nature/moon.svg", Picture);
        Write("src/Games/Farm/Cows/game.json", """{ "id": 8, "name": "Cows", "code": "COW", "address": "Cows" }""");
        Write("src/Games/Farm/Cows/barn.svg", Picture);
        Write("src/Games/Farm/Cows/Cows.scene", scene);
        Write("src/Module/Popup.scene", popup);

        var first = Assert.Throws<SourceException>(() => Packer.Run(
            new(stage.DataFolder, Path.Combine(stage.DataFolder, "Media"), Path.Combine(stage.DataFolder, "Packaged"))));
        return first.Others.Prepend(first).Select(mistake => mistake.Message);
    }

    [Fact]
    public void Every_scene_loads_from_the_archives_as_it_does_from_the_sources()
    {
        using var stage = new Stage();
        stage.UsePackagedAssets();
        string[] Archives(string folder) => Directory.GetFiles(Path.Combine(TestServer.LibraryFolders.Media, folder), "*.zip");
        void LoadScenes(Locator locator)
        {
            foreach (var path in locator.Index.Paths.Where(path => path.EndsWith(SceneFile.Extension)))
                stage.Await(Catalogue.LoadAsync<SceneObject>(path));
        }

        foreach (var group in Archives(MediaLayout.Groups))
            ZipFile.ExtractToDirectory(group, Catalogue.GroupFolder);
        LoadScenes(Catalogue.Main);

        Assert.NotEmpty(Archives(MediaLayout.Games));
        foreach (var game in Archives(MediaLayout.Games))
        {
            var folder = Path.Combine(stage.DataFolder, Path.GetFileName(game));
            stage.Restart();
            ZipFile.ExtractToDirectory(game, folder);
            LoadScenes(stage.Await(Catalogue.Register(Directory.GetFiles(folder, "catalog_*").Single()))!);
        }
    }
}
