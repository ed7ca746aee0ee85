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
