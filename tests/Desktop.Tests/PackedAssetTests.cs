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
    public void A_scene_with_a_mistake_stops_the_build(string scene, string expected)
    {
        using var stage = new Stage();
        void Write(string path, string text) => Files.Write(Path.Combine(stage.DataFolder, path), text);
        Write("library/course.txt", "");
        Write("src/Games/Farm/Cows/game.json", """{ "id": 8, "name": "Cows", "code": "COW", "address": "Cows" }""");
        Write("src/Games/Farm/Cows/barn.svg", """<svg xmlns="http://www.w3.org/2000/svg" width="8" height="4"/>""");
        Write("src/Games/Farm/Cows/Cows.scene", scene);

        var mistake = Assert.Throws<SourceException>(() => Packer.Run(
            new(stage.DataFolder, Path.Combine(stage.DataFolder, "Media"), Path.Combine(stage.DataFolder, "Packaged"))));

        Assert.EndsWith(expected, mistake.Message);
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
