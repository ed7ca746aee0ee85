namespace Pivran.Server.Tests;

public sealed partial class LibraryTests
{
    [Theory]
    [InlineData("lessons", "lesson.txt"), InlineData("stories", "story.txt")]
    public void Every_activity_that_a_source_lists_is_served_in_its_place(string kind, string fileName)
    {
        var folder = Path.Combine(TestServer.Repository, "library", kind);
        var sources = Directory.GetFiles(folder, fileName, SearchOption.AllDirectories).Select(File.ReadAllLines);

        Assert.Equal(
            sources.Select(lines => Listing(Values(lines, "title: ").Single(), Values(lines, "activity: "))).Order(),
            course.List($"{kind}.json").Select(owner =>
                Listing($"{owner["name"]}", owner["activity"]!.Select(activity => $"{activity["name"]}"))).Order());

        static IEnumerable<string> Values(string[] lines, string key) =>
            lines.Where(line => line.StartsWith(key, StringComparison.Ordinal)).Select(line => line[key.Length..]);

        static string Listing(string title, IEnumerable<string> activities) => $"{title}: {string.Join(", ", activities)}";
    }

    [Fact]
    public void Every_game_has_a_place_in_a_lesson_or_among_the_videos()
    {
        var main = TestServer.Library.Main;
        var played = main.Lessons.SelectMany(lesson => lesson.Activity).Select(activity => activity.GameMainId).ToHashSet();

        var elsewhere = main.Games.Where(game => !played.Contains(game.Id)).Select(game => game.Name);

        Assert.Equal(["Video quiz"], elsewhere);
    }
}
