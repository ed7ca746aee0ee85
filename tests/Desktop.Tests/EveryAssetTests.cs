namespace Pivran.Desktop.Tests;

public sealed class EveryAssetTests
{
    public static TheoryData<string> WrittenFiles => [.. Stage.Sources.Index.Paths
        .Where(path => Path.GetExtension(path) is SceneFile.Extension or SceneFile.ConfigExtension or ".strings")];

    [Theory]
    [MemberData(nameof(WrittenFiles))]
    public void Every_scene_configuration_and_string_table_of_the_project_loads(string path)
    {
        using var stage = new Stage();

        stage.Await(Catalogue.LoadAsync<object>(path));

        stage.ExpectNoErrors();
    }
}
