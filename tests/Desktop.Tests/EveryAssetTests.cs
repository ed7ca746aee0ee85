namespace Pivran.Desktop.Tests;

public sealed class EveryAssetTests
{
    public static TheoryData<string> WrittenFiles => [.. Stage.Sources.Index.Paths
        .Where(path => Path.GetExtension(path) is SceneFile.Extension or SceneFile.ConfigExtension or ".strings")];

    [Theory]
    [MemberData(nameof(WrittenFiles))]
    public void Every_scene_configuration_and_string_table_of_the_project_loads_and_no_label_breaks_a_word(string path)
    {
        using var stage = new Stage();

        var asset = stage.Await(Catalogue.LoadAsync<object>(path));

        stage.ExpectNoErrors();
        if (asset is SceneObject scene) Assert.Empty(BrokenLabels(scene));
    }

    /// <summary>Thai has no spaces between its words: there, a \n in the text says where a new line begins.</summary>
    static IEnumerable<string> BrokenLabels(SceneObject scene)
    {
        foreach (var label in scene.GetAllInChildren<LocalizedText>(includeInactive: true))
            foreach (var language in Languages.Locales)
            {
                Languages.Select(language.Code);
                var text = label.Owner.Require<Text>();
                text.Value = Languages.Read(label.Localize) ?? "";
                if (text.Lines.SkipLast(1).Any(line => !char.IsWhiteSpace(text.PlainValue[line.Last])))
                    yield return $"{label.Localize} ({language.Code})";
            }
    }
}
