namespace Pivran.Narrator.Tests;

public sealed class LineReaderTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("pivran-lines-").FullName;
    readonly LineReader reader = new("af_sarah");

    public void Dispose() => Files.Delete(folder);

    [Fact]
    public void A_list_names_the_file_of_each_line_and_how_it_is_said() => Expect(
        "voices.txt",
        """
        # Animals

        cat slow: cat
        giant pitch=-3 voice=am_fenrir speed=0.80: Who is there?
          a_e: [s ey1 d]
        """,
        "3 cat.ogg: cat | voice=af_sarah",
        "3 cat.slow.ogg: cat | voice=af_sarah slow",
        "4 giant.ogg: Who is there? | voice=am_fenrir pitch=-3 speed=0.8",
        "5 a_e.ogg: [s ey1 d] | voice=af_sarah");

    [Theory]
    [InlineData("  ")]
    [InlineData("\t")]
    public void A_story_gives_all_that_is_said_in_it_whatever_indents_its_lines(string indent) => Expect(
        "story.txt",
        """
        title: The “Red” Hat
        page:
          picture: cat at 1 1 size 1
            touch: Mimi
          # say: Not yet.
          say: The {cat} has a {red hat|hat}.
          read: This is for you!
          say:
        """.Replace("  ", indent),
        "1 voice/the-red-hat.ogg: The Red Hat | voice=af_sarah",
        "4 voice/mimi.ogg: Mimi | voice=af_sarah",
        "6 voice/the-cat-has-a-red-hat.ogg: The cat has a red hat. | voice=af_sarah",
        "6 voice/cat.ogg: cat | voice=af_sarah",
        "6 voice/red-hat.ogg: red hat | voice=af_sarah",
        "7 voice/this-is-for-you.ogg: This is for you! | voice=af_sarah",
        "7 voice/this.ogg: This | voice=af_sarah",
        "7 voice/is.ogg: is | voice=af_sarah",
        "7 voice/for.ogg: for | voice=af_sarah",
        "7 voice/you.ogg: you | voice=af_sarah",
        "8 voice/.ogg:  | voice=af_sarah");

    [Fact]
    public void A_quiz_gives_its_questions_and_answers() => Expect(
        "quiz.txt",
        """
        opening: opening.mp4
          ask: Where is Pip?
            answer: In the basket
            right: In the basket
        """,
        "2 voice/where-is-pip.ogg: Where is Pip? | voice=af_sarah",
        "3 voice/in-the-basket.ogg: In the basket | voice=af_sarah");

    [Theory]
    [InlineData("big dog: dog", "A line reads \"name: text\"")]
    [InlineData("../fox: fox", "A line reads \"name: text\"")]
    [InlineData("bee:", "A line reads \"name: text\"")]
    [InlineData("cow hum=1: cow", "There is no option \"hum\". The options are slow, voice=, pitch=, speed=,")]
    [InlineData("hen speed=fast: hen", "\"speed=\" takes a number from 0.3 to 3.")]
    [InlineData("pig speed=9: pig", "\"speed=\" takes a number from 0.3 to 3.")]
    [InlineData("ant voice=bob: ant", "There is no voice \"bob\". The voices are af_sarah,")]
    public void A_row_that_cannot_be_read_is_named_and_the_others_are_read(string row, string problem)
    {
        Expect("voices.txt", $"cat: cat\n{row}\ndog: dog\n", "1 cat.ogg: cat | voice=af_sarah", "3 dog.ogg: dog | voice=af_sarah");

        Assert.StartsWith($"{Path.Combine(folder, "voices.txt")}(2): {problem}", Assert.Single(reader.Mistakes));
    }

    [Fact]
    public void Two_lines_that_say_different_things_cannot_make_one_file()
    {
        Expect("voices.txt", "cat: cat\ndog: dog\ncat: A cat!\n", "3 cat.ogg: A cat! | voice=af_sarah", "2 dog.ogg: dog | voice=af_sarah");

        var list = Path.Combine(folder, "voices.txt");
        Assert.StartsWith($"{list}(3): {list}(1) makes the same file.", Assert.Single(reader.Mistakes));
    }

    [Fact]
    public void A_line_that_a_script_has_copied_is_told_where_its_author_wrote_it()
    {
        var list = Path.Combine(folder, "voices.txt");
        Files.Write(list, "#from en.srt(7)\n0: Hello!\n#from en.srt(11)\n1\n2: Bye!\n");

        Assert.Equal(["en.srt(7)", $"{list}(5)"], reader.Read([list]).Select(line => line.Place));
        Assert.StartsWith("en.srt(11): ", Assert.Single(reader.Mistakes));
    }

    /// <summary>The whole folder is read. Each line is told as "row file: source".</summary>
    void Expect(string name, string text, params string[] lines)
    {
        var path = Path.Combine(folder, name);
        Files.Write(path, text);

        Assert.Equal(lines, reader.Read([folder]).Select(line =>
        {
            Assert.StartsWith(path, line.Place);
            return $"{line.Place[(path.Length + 1)..^1]} {Path.GetRelativePath(folder, line.File).Replace('\\', '/')}: {line.Source}";
        }));
    }
}
