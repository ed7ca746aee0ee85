/*
 * Takes the fenced samples out of two guides, sets them into a temporary repository as an author
 * would, and packs the whole. LinkRepository first fills that repository with symbolic links to
 * the real one, so the samples lie among real content. The test then writes each sample with Write
 * and borrows media for it with Link, before Packer.Run reads the tree. Dispose deletes the
 * temporary folder after the test.
 */
using System.Text.RegularExpressions;

namespace Pivran.Server.Tests;

/// <summary>Authors begin with a copy of the samples in library/README.md and docs/games.md.</summary>
public sealed class SampleTests : IDisposable
{
    /// <summary>The folders in which samples lie beside links to all that the repository has there.</summary>
    static readonly string[] Mixed =
        ["src", "src/Games", "library", "library/stories", "library/lessons", "library/quizzes", "library/words"];

    readonly string repository = Directory.CreateTempSubdirectory("pivran-samples-").FullName;

    public void Dispose() => Files.Delete(repository);

    [Fact]
    public void Every_sample_can_be_copied_beside_the_library_as_it_stands()
    {
        LinkRepository();
        var library = SamplesOf("library/README.md");
        var game = SamplesOf("docs/games.md");
        var story = library("written by:");
        // Counted up by each call of Head, so the first copy gets id 2000001 and the next 2000002.
        // The story written whole keeps the id that the guide gives it.
        var copies = 0;

        // The head of a story, for the samples that go on from there. Each gets an id of its own.
        string Head(string without = "id") =>
            $"id: {2000000 + ++copies}\n" + Regex.Replace(story[..story.IndexOf("page:")], $"^(id|{without}): .*\n", "", RegexOptions.Multiline);

        Write("library/stories/whole/story.txt", story);
        Write("library/stories/moving/story.txt", $"{Head()}kind: frames\n{library("actor:")}");
        Write("library/stories/asking/story.txt", $"{Head()}kind: questions\ngreeting: Hello!\nfarewell: Bye!\n{library("choose:")}");
        Write("library/stories/filmed/story.txt", Head() + library("film:"));
        foreach (var file in (string[])["film.mp4", "music.ogg", "stills"])
            Link($"library/stories/a-cake-for-ellise/{file}", $"library/stories/filmed/{file}");
        // Head drops the lines whose keys are listed here, and the id line with them, before the
        // rest of the story's head is joined to the quiz sample.
        Write("library/quizzes/sample/quiz.txt", Head("about|level|category|written by|drawn by") + library("series:"));
        foreach (var file in (string[])["opening.mp4", "basket.mp4", "nobody.mp4", "beach.mp4", "music.ogg"])
            Link($"library/quizzes/help-zur-find-pip/{file}", $"library/quizzes/sample/{file}");

        Write("library/lessons/sample/lesson.txt",
            $"{Head("level|written by|drawn by")}level: Stage 1\norder: 1000\n{library("activity:")}");
        Write("library/lessons/sample/feed-the-shark.json",
            """{ "data": [{ "question_data": ["@samples/cats"], "answer_w": ["@samples/cat-in-a-box", "@samples/hat-flies"] }] }""");
        Write("library/words/samples/pictures.txt", library("word:"));
        foreach (var word in (string[])["cats", "cat-in-a-box", "hat-flies"])
            Link("library/words/animals/cat.ogg", $"library/words/samples/{word}.ogg");

        Write("src/Games/Samples/Hello/game.json", game("\"id\":"));
        Write("src/Games/Samples/Hello/sample.json", game("\"words\":"));
        Write("src/Games/Samples/Hello/Hello.scene", game("<Canvas"));

        var packed = Packer.Run(new(repository, Path.Combine(repository, "media"), Path.Combine(repository, "packaged")));

        Assert.Contains(packed.Main.Games, each => each.Name == "Hello");
        // Finds the lesson by the order written above. Single throws if another lesson also has
        // order 1000.
        Assert.Equal(2, packed.Main.Lessons.Single(lesson => lesson.OrderBy == 1000).Activity.Length);

        // Nothing but voices is missing.
        Assert.Equal(["sample", "asking", "filmed", "moving", "whole"],
            packed.Warnings.Select(gap => Path.GetFileName(Path.GetDirectoryName(gap.Place))));
        // The list above fixes the number and order of the warnings too. "sample" is in it once,
        // though a quiz and a lesson both have a folder of that name.
        Assert.All(packed.Warnings, gap => Assert.Contains("Not spoken yet", gap.Problem));
    }

    /// <summary>Gives the first sample that has a text.</summary>
    static Func<string, string> SamplesOf(string guide)
    {
        // Singleline lets the lazy group run over line ends, and Multiline ties both fences to
        // whole lines. Group 1 is the text between them, with its last line end.
        var samples = Regex.Matches(File.ReadAllText(Path.Combine(TestServer.Repository, guide)),
            @"^```\w*\n(.*?)^```$", RegexOptions.Multiline | RegexOptions.Singleline);
        // First throws when no sample has the text, so a sample taken out of a guide fails the
        // test.
        return text => samples.Select(sample => sample.Groups[1].Value).First(sample => sample.Contains(text));
    }

    void LinkRepository()
    {
        foreach (var entry in Mixed.SelectMany(folder => Directory.EnumerateFileSystemEntries(Path.Combine(TestServer.Repository, folder))))
        {
            // A mixed folder must become a real directory, or samples written below it would land
            // in the real repository. So "src/Games" is passed over when "src" is listed, and its
            // entries are linked singly.
            if (Path.GetRelativePath(TestServer.Repository, entry) is var path && !Mixed.Contains(path))
                Link(entry, path);
        }

        // What has been packed already, and has a hash in its name, is not made again.
        _ = TestServer.Library;
        var media = TestServer.LibraryFolders.Media;
        foreach (var file in Directory.EnumerateFiles(media, "*-*", SearchOption.AllDirectories))
            Link(file, Path.Combine("media", Path.GetRelativePath(media, file)));
    }

    /// <param name="target">In the real repository.</param>
    void Link(string target, string path)
    {
        // An absolute target, as LinkRepository passes, comes through Path.Combine unchanged,
        // while a relative one is taken from the real repository.
        var link = Path.Combine(repository, path);
        Directory.CreateDirectory(Path.GetDirectoryName(link)!);
        File.CreateSymbolicLink(link, Path.Combine(TestServer.Repository, target));
    }

    void Write(string path, string text) => Files.Write(Path.Combine(repository, path), text);
}
