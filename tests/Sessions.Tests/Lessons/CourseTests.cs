using Pivran.Game.SyncSystem.Core;

namespace Pivran.Sessions.Tests;

public sealed class CourseTests
{
    [Fact]
    public void The_default_lessons_of_a_new_child_are_the_first_of_each_stage()
    {
        using var stage = new Stage();
        var defaults = SyncHelper.Instance.GetDefaultSyncData().Model!.Lesson!.CurrentLessonId!;

        // Read from the files, because the published course leaves out a lesson that has no game yet.
        var firstLessons = Directory.GetDirectories(Path.Combine(TestServer.Repository, "library", "lessons"))
            .Select(folder => File.ReadAllLines(Path.Combine(folder, "lesson.txt")))
            .Where(lines => lines.Contains("order: 1"))
            .OrderBy(lines => lines.Single(line => line.StartsWith("level:")));

        Assert.Equal(defaults.Values.Select(id => $"id: {id}"), firstLessons.Select(lines => lines[0]));
    }
}
