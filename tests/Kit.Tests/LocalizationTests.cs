using Pivran.Localization.SmartString;

namespace Pivran.Kit.Tests;

public sealed class LocalizationTests : IDisposable
{
    const string Table = """
        # A comment.
        left
          vi: Còn {count} truyện
          en: {count} stories\nleft
          th: เหลือ {count:00}
        hello
          en: Hello {holdername}, {holderage}
        """;

    readonly Stage stage = new();

    public LocalizationTests() => UseTable(Table);

    public void Dispose() => stage.Dispose();

    void UseTable(string text)
    {
        Files.Write(Path.Combine(stage.DataFolder, "Texts", "Home_Share.strings"), text);
        Catalogue.Sources = new SourceFolder(Path.Combine(stage.DataFolder, "Texts"));
    }

    [Fact]
    public void A_text_waits_for_its_arguments_and_then_follows_them_and_the_language()
    {
        var smart = stage.OpenText("""<Text value="old" with="LocalizedSmartString" localizedString="left"/>""")
            .Require<LocalizedSmartString>();
        var text = smart.Owner.Require<Text>();

        smart.AddEventStringChanged();
        Assert.Equal("old", text.Value);
        stage.ExpectLogged("[LocalizedSmartString] Waiting for arguments/key before formatting 'left': ");

        smart.SetArguments(new() { ["count"] = 3 });
        Assert.Equal("Còn 3 truyện", text.Value);
        Languages.Select("th");
        Assert.Equal("เหลือ 03", text.Value);
        Languages.Select("en");
        Assert.Equal("3 stories\nleft", text.Value);

        smart.SetLocalizedKey("unknown");
        stage.ExpectLogged("[LocalizedSmartString] Format failed for 'unknown': ");
        smart.AddEventStringChanged();
        smart.RemoveEventStringChanged();
        smart.SetLocalizedKey("left");
        Languages.Select("vi");
        Assert.Equal("3 stories\nleft", text.Value);
    }

    [Fact]
    public void A_listener_that_fails_keeps_no_other_text_in_the_old_language()
    {
        var text = new LocalizedString { Key = "left", Arguments = new Dictionary<string, object?> { ["count"] = 3 } };
        text.Changed += _ => Assert.Equal("vi", Languages.Selected.Code);
        var label = stage.OpenText("""<Text localize="left"/>""").Require<Text>();

        Languages.Select("th");

        Assert.StartsWith("เหลือ", label.Value);
        Assert.Single(stage.Errors);
    }

    [Fact]
    public void Copies_have_their_own_key_and_a_missing_translation_falls_back_to_English()
    {
        var first = stage.OpenText("""<LocalizedSmartString localizedString="hello" with="ChangeTextManager"/>""");
        stage.Open<LocalizedSmartString>("Test/Written").SetLocalizedKey("left");

        first.Require<LocalizedSmartString>().AddEventStringChanged();

        Assert.Equal("Hello PlayerOne, 25", first.Require<Text>().Value);
    }

    [Fact]
    public void The_selector_lists_the_languages_that_have_texts_and_switches_every_label()
    {
        Languages.Select("en");
        Languages.Select("fr");
        var root = stage.OpenText("""
            <Dropdown with="LanguageSelector">
              <Text name="Caption"/>
              <Object name="List"><Button name="Item"/></Object>
              <Text name="Label" localize="left"/>
            </Dropdown>
            """);
        var dropdown = root.Require<Dropdown>();
        Assert.Equal(["Tiếng Việt", "English", "ไทย"], dropdown.Options);
        Assert.Equal(1, dropdown.Value);

        dropdown.Value = 0;

        Assert.Equal("Còn {count} truyện", root.Find("Label")!.Require<Text>().Value);
    }

    [Theory]
    [InlineData("key\n  vn: x", "Home_Share.strings:2: 'vn' is no language. Did you mean")]
    [InlineData("key\n  en: x\nkey", "Home_Share.strings:3: The key 'key' stands here twice.")]
    [InlineData("  en: x", "Home_Share.strings:1: Expected 'code: text' below a key.")]
    public void A_damaged_table_is_told_with_its_line(string text, string error)
    {
        UseTable(text);

        Assert.Null(Languages.Read("key"));
        stage.ExpectLogged(error);
    }
}
