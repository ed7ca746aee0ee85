/*
 * Feeds PrepareGameDataHandle with hand-written JSON and checks the GameWord objects it builds.
 * Prepare packs list_word.json, word.json and config.json into an activity zip and runs the
 * preparation, which joins both lists with the word bundles that PutWord stores by id. A word that
 * cannot be loaded is logged and left out, whereas lists that make no sense fail the whole
 * preparation.
 */
using Pivran.Course;
using Pivran.Model.Game.Play;
using Pivran.Model.Word;

namespace Pivran.Tests.Content;

public sealed class GameModelTests : ContentTest
{
    /// <summary>
    /// Image id 1 occurs twice, with and without an extension, and image 2 names a file that
    /// PutWord does not pack.
    /// </summary>
    const string WordFile = """
        {"text_id":70,
         "image":[{"id":1,"images_categories_id":4,"file_path":"cat"},{"id":2,"file_path":"gone"},{"id":1,"file_path":"cat.svg"}],
         "audio":[{"id":5,"duration":900,"voices_id":"3","file_path":"cat","score":null,"voices_type_id":null,"tag_title":null,
                   "sync_data":[{"w":"cat","s":10,"e":800,"ts":0,"te":2}]}]}
        """;
    const string Listed = """[{"id":1,"type":5},{"id":2,"type":1},{"id":8,"type":1}]""";

    readonly PrepareGameDataHandle handle = new();

    public GameModelTests() => PutWord(1, WordFile);

    [Fact]
    public void A_word_of_both_lists_gets_every_entry_of_each_id_that_it_asks_for_in_that_order()
    {
        PutWord(8, WordFile);
        PutWord(9, WordFile);

        // Words 8 and 9 both have bundles, but 8 is only in the list and 9 only in the details, so
        // word 1 alone remains. Its TextID 70 comes from the bundle, its text from the details.
        var cat = Assert.Single(Prepare(Listed, Details(Detail(1, images: "[2,1,3]"), Detail(9))).Values);

        Assert.Equal((1, 70, "cat", TypeWord.Phonic), (cat.WordID, cat.TextID, cat.Text, cat.Type));
        // The details ask for [2,1,3]. Image 2 comes first and stays without a sprite because its
        // file is absent, id 1 yields both its entries, and 3 matches nothing and adds nothing.
        Assert.Equal([(2, false, 0), (1, true, 4), (1, true, 0)],
            cat.ListImage.Select(image => (image.ID, image.Sprite != null, image.CategoryID)));
        var voice = Assert.Single(cat.ListAudio);
        Assert.Equal((900, "3", 800), (voice.Duration, voice.VoiceID, voice.SyncData![0].MilisecondTimeEnd));
        Assert.NotNull(voice.AudioClip);
        // The configuration is read from what Prepare has just unpacked. Only the last part of
        // "deep/a.zip" names the folder.
        Assert.Equal("""{"data":1}""", stage.Await(handle.JsonConfig(Data("extracts"), "deep/a.zip")));
        Assert.Contains("a.zip/config.json", FilesIn("extracts"));
        stage.ExpectNoErrors();
    }

    /// <summary>
    /// In turn: no bundle at all, unreadable JSON, details whose images are null, and a word file
    /// without an image list. Word 2 comes before word 1, so its failure must not end the loop.
    /// </summary>
    [Theory]
    [InlineData(null, "[1]")]
    [InlineData("{broken", "[1]")]
    [InlineData(WordFile, "null")]
    [InlineData("""{"audio":[]}""", "[1]")]
    public void A_word_that_cannot_be_loaded_is_left_out_and_the_others_stay(string? wordFile, string images)
    {
        if (wordFile is not null)
            PutWord(2, wordFile);

        Assert.Equal([1], Prepare(Listed, Details(Detail(2, images), Detail(1))).Keys);
        stage.ExpectLogged("Word ID 2");
    }

    /// <summary>
    /// A null leaves list_word.json out of the zip. The details are unreadable here, yet nothing is
    /// thrown, so they must not matter once no words are listed.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("null")]
    [InlineData("[]")]
    public void An_activity_that_lists_no_words_has_none(string? listed) => Assert.Empty(Prepare(listed, "{broken"));

    /// <summary>
    /// The cases are an unreadable list, an id repeated in the list, an id repeated in the details,
    /// details without "word", and no details file.
    /// </summary>
    [Theory]
    [InlineData("{broken", """{"word":[]}""")]
    [InlineData("""[{"id":1},{"id":1}]""", """{"word":[]}""")]
    [InlineData(Listed, """{"word":[{"id":1},{"id":1}]}""")]
    [InlineData(Listed, "{}")]
    [InlineData(Listed, null)]
    public void Lists_that_make_no_sense_fail_the_preparation(string listed, string? details)
    {
        Assert.ThrowsAny<Exception>(() => Prepare(listed, details));
        stage.ExpectLogged("PrepareGameDataAsync cho activity deep/a.zip");
    }

    [Fact]
    public void An_activity_that_was_never_downloaded_fails_and_has_no_configuration()
    {
        // No zip has been written, so preparing throws, while asking for the configuration merely
        // gives null.
        Fails<FileNotFoundException>(handle.PrepareGameDataAsync(Data("zips"), Data("extracts"), Data("words"), "a.zip"));
        Assert.Null(stage.Await(handle.JsonConfig(Data("extracts"), "a.zip")));
    }

    static string Detail(int id, string images = "[1]") =>
        $$"""{"id":{{id}},"text":"cat","images":{{images}},"audios":[5],"videos":[]}""";

    static string Details(params string[] words) => $$"""{"word":[{{string.Join(',', words)}}]}""";

    void PutWord(int id, string wordFile)
    {
        // The bundle has cat.svg and cat.ogg whatever the word file says, so the path "cat" can
        // lead to a picture or a sound depending on who asks.
        var cat = Path.Combine(TestServer.Repository, "library/words/animals/cat");
        Files.Write(Data($"words/{id}.bundle"), AssetContainer.Pack($"{id}",
            [($"{id}.json", Bytes(wordFile)), Media(".svg"), Media(".ogg")]));

        (string, byte[]) Media(string extension) => ("cat" + extension, File.ReadAllBytes(cat + extension));
    }

    Dictionary<int, GameWord> Prepare(string? listed, string? details)
    {
        (string Name, string? Text)[] files =
            [("list_word.json", listed), ("word.json", details), ("config.json", """{"data":1}""")];
        // An entry with null text is dropped from the zip, which is how a test expresses a missing
        // file as opposed to an empty one.
        Files.Write(
            Data("zips/a.zip"), Zip([.. files.Where(file => file.Text != null).Select(file => (file.Name, Bytes(file.Text!)))]));
        return stage.Await(handle.PrepareGameDataAsync(Data("zips"), Data("extracts"), Data("words"), "deep/a.zip"));
    }
}
