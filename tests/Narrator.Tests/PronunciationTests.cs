using System.Text;

namespace Pivran.Narrator.Tests;

public sealed class PronunciationTests
{
    const string Checked = """
        {
          "apple": "ˈæpᵊl", "and": "ænd", "box": "bˈɑks", "cat": "kˈæt", "dog": "dˈɔɡ", "eyes": "ˈIz", "Fox": "fˈɑks", "hop": "hˈɑp",
          "is": "ɪz", "little": "lˈɪɾᵊl", "mitten": "mˈɪʔn", "three": "θɹˈi", "up": "ˌʌp", "well": "wˈɛl", "your": "jʊɹ",
          "what": { "DEFAULT": "wʌt", "None": "wˈʌt" }
        }
        """;
    const string Others = """{ "cat": "wrong", "known": "nˈOn" }""";

    static readonly string[] Names = ["# Names", "", "casie: K EY S IY, K AE S IY", "ellise: EH L IY1 S"];

    readonly Pronunciation pronunciation = new(new(Names, Encoding.UTF8.GetBytes(Checked), Encoding.UTF8.GetBytes(Others)));

    [Theory]
    [InlineData("The cat and the apple.", "ðə kˈæt ænd ði ˈæpᵊl.")]
    [InlineData("What is a little mitten?", "wʌt ɪz ɐ lˈɪtᵊl mˈɪtᵊn?")]
    [InlineData("Cat, what?", "kˈæt, wˈʌt?")]
    [InlineData("dog", "dˈɑɡ")]
    [InlineData("up", "ˈʌp")]
    [InlineData("close your eyes", "klˈOz jʊɹ ˈIz")]
    [InlineData("3 cats, hopping — and a fox's well-known boxes", "θɹˈi kˈæts, hˈɑpɪŋ ænd ɐ fˈɑksᵻz wˈɛlnˈOn bˈɑksᵻz")]
    [InlineData("“Casie’s!” and Ellise", "kˈAsiz! ænd ɛlˈis")]
    [InlineData("tomato[t ax m aa1 t ow], cat", "təmˈɑtO, kˈæt")]
    [InlineData("[s uw p]", "sˈup")]
    public void A_text_becomes_the_sounds_of_its_words(string text, string phones) =>
        Assert.Equal(phones, string.Join(' ', pronunciation.Of(text).Select(word => word.Phones + word.End)));

    [Fact]
    public void Words_stay_as_they_are_written() => Assert.Equal(
        ["“Casie’s", "tomato,", "cat!”"],
        pronunciation.Of("“Casie’s tomato[t ax m aa1 t ow], — cat!”").Select(word => word.Text));

    [Theory]
    [InlineData("a blorf", "No word list knows \"blorf\". Add how it sounds to src/Server/Scoring/Model/names.txt.")]
    [InlineData("13 cats", "Write the number 13 in words.")]
    [InlineData("the 3rd cat", "Write the number 3rd in words.")]
    [InlineData("cat[k a t]", "\"k a t\" should be phones, as in")]
    [InlineData("cat[]", "\"\" should be phones, as in")]
    public void What_cannot_be_said_is_named_with_the_way_to_write_it(string text, string message) =>
        Assert.StartsWith(message, Assert.Throws<Mistake>(() => pronunciation.Of(text)).Message);

    [Fact]
    public void The_file_for_names_is_where_the_message_says_and_can_be_read()
    {
        var names = File.ReadAllLines(Path.Combine(TestServer.Repository, Pronunciation.NamesFile));
        var words = new WordLists(names);

        Assert.Throws<Mistake>(() => new WordLists(["casie"]));
        Assert.All(names.Where(line => !line.StartsWith('#')), line => Assert.NotNull(words.Find(line.Split(':')[0], isAtEnd: true)));
    }
}
