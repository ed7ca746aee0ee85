using System.Security.Cryptography;
using System.Text;
using Pivran.Data.CourseInstall;
using Pivran.Data.Models.DTO;

namespace Pivran.Tests.Course;

public sealed class CourseUpdateTests : SignedInTest
{
    int version;

    [Fact]
    public void Plain_stories_of_all_levels_are_shuffled_together_and_the_animated_ones_follow_without_repeats()
    {
        var plain = string.Join(',', Enumerable.Range(1, 450).Select(id => Story(id, level: id % 2 == 0 ? 4 : 12)));
        var file = Stories(plain, spine: $"{Story(501)},null,{Story(7, activity: 99)},{Story(502)},{Story(501)}");
        Assert.True(Install(205, file));
        var first = Select("orderBy FROM Story WHERE id < 500 ORDER BY id");
        Assert.True(Install(205, file));

        Assert.NotEqual(first, Select("orderBy FROM Story WHERE id < 500 ORDER BY id"));
        Assert.Equal(string.Join(' ', Enumerable.Range(0, 450)), Select("orderBy FROM Story WHERE id < 500 ORDER BY orderBy"));

        // Where the last easy one would be if those came first.
        Assert.NotEqual("224", Select("MAX(orderBy) FROM Story WHERE levelId = 4 AND id < 500"));

        Assert.Equal("450 453", Select("orderBy FROM Story WHERE id > 500 ORDER BY id"));
        Assert.Equal("452", Select("COUNT(*) FROM StoryActivity"));
    }

    [Theory]
    [InlineData(205, "stories.json", "Story")]
    [InlineData(207, "stories.json", "ReadingChallengeStory")]
    [InlineData(205, "lessons.json", "Lesson")]
    [InlineData(205, "audio_books.json", "AudioBook")]
    [InlineData(205, "video_stories.json", "Video", "")]
    public void A_download_outlives_an_update_only_at_the_same_version(int course, string file, string table, string kept = "1")
    {
        Install(course, (file, """ "list":[{"id":1,"version":3},{"id":2,"version":3},{"id":3,"version":3},{"id":4}]"""));
        stage.Database.Execute("UPDATE " + table + " SET isDownloaded = 1");
        Install(course, (file, """ "removes":[1],"list":[{"id":1,"version":3},{"id":2,"version":4},{"id":3,"version":2}]"""));

        Assert.Equal(("1 2 3", kept), (Select($"id FROM {table} ORDER BY id"), Select($"id FROM {table} WHERE isDownloaded")));
    }

    [Fact]
    public void A_file_that_is_no_newer_than_its_table_is_left_out()
    {
        Install(205, Stories(Story(1)), ("categories.json", """ "list":[{"id":1}]"""));
        Install(205, Stories(Story(2)), ("categories.json", """ "version":1,"list":[{"id":2}]"""));

        Assert.Equal(("2", "1"), (Select("id FROM Story"), Select("id FROM Category")));
    }

    [Fact]
    public void The_reading_challenge_writes_only_its_own_stories_and_keeps_its_own_versions()
    {
        Install(205, Stories(Story(1)), ("categories.json", """ "list":[{"id":1}]"""));
        Install(207, Stories(Story(2), spine: Story(3)), ("categories.json", """ "list":[{"id":2}]"""));
        Install(205, Stories(Story(1, activity: 5)));

        Assert.Equal(("1", "2:20"), (Select("id FROM Category"), Select("id || ':' || orderBy FROM ReadingChallengeStory")));
        Assert.Equal("1:5 2:1", Select("lessonId || ':' || activityId FROM StoryActivity ORDER BY lessonId"));
        Assert.Equal((1, 2), (Preferences.GetInt("categories_version"), Preferences.GetInt("categories_version_207")));
    }

    [Theory]
    [InlineData(""" "list":[{"id":5},null]""", "2")]
    [InlineData(""" "list":[{"id":5},{"id":5}]""", "2")]
    [InlineData(""" "removes":[]""", "2")]
    [InlineData(""" "list":[{""", "1")]
    public void A_bad_file_keeps_its_table_and_every_version(string stories, string categories)
    {
        Install(205, Stories(Story(1)), ("categories.json", """ "list":[{"id":1}]"""));

        Assert.False(Install(205, ("stories.json", stories), ("categories.json", """ "list":[{"id":2}]""")));

        Assert.Equal(("1", categories), (Select("id FROM Story"), Select("id FROM Category")));
        Assert.All(["CourseInstall_version", "stories_version", "categories_version"],
            key => Assert.Equal(1, Preferences.GetInt(key)));
    }

    [Fact]
    public void A_damaged_file_fails_the_course_where_a_missing_one_is_passed_over()
    {
        var text = Encoding.UTF8.GetBytes("""{"version":1,"list":[]}""");
        var bundle = AssetContainer.Pack("course", [("stories.json", text)]);
        var checksum = Encoding.ASCII.GetBytes(Convert.ToHexStringLower(SHA256.HashData(text), 0, 6));
        bundle[bundle.AsSpan().IndexOf(checksum)] = (byte)'x';
        server.Put("course.bundle", bundle);

        Assert.False(Update(205, "course.bundle"));
        Assert.True(Install(205, Stories(Story(1))));
    }

    [Fact]
    public void A_bundle_that_cannot_be_fetched_is_reported_and_one_named_outside_its_folder_is_not_asked_for()
    {
        Assert.False(Update(205, "../../user_sqlite.bytes"));
        Assert.Empty(server.Requests);

        Assert.False(Update(207, "absent.bundle"));
        Assert.Contains("absent.bundle", Assert.Single(stage.Host.Events("lost_connection")).ToString());
        Assert.False(Preferences.Has("CourseInstall_version_207"));
    }

    [Theory]
    [InlineData("""{"p_i":{"c":{"0205":{"v":1},"207":null}},"d":{}}""", true)]
    [InlineData("""{"p_i":{"c":{"205":{"v":0}}},"d":{}}""", true)]
    [InlineData("""{"p_i":{"c":{}}}""", false)]
    [InlineData("""{"p_i":{},"d":{}}""", false)]
    [InlineData("null", false)]
    public void A_manifest_may_lack_a_course_but_not_its_frame(string manifest, bool succeeds) =>
        Assert.Equal(succeeds, Answering(manifest, new CourseUpdateManager().StartUpdateFlowAsync));

    [Fact]
    public void One_course_that_fails_does_not_stop_the_other()
    {
        server.Publish(new() { Stories = [new(1, "Main")] });
        server.Publish(new(207) { Stories = [new(2, "Challenge")] });
        server.Faults.Add(new("course-205") { Status = 404 });

        Assert.False(stage.Await(new CourseUpdateManager().StartUpdateFlowAsync()));
        Assert.Equal(("", "2"), (Select("id FROM Story"), Select("id FROM ReadingChallengeStory")));
    }

    [Theory]
    [InlineData("Video", "video_stories_version", "Story", "stories_version")]
    [InlineData("Story", "stories_version", "Video", "video_stories_version")]
    public void Old_tables_get_their_columns_and_only_the_emptied_one_is_fetched_again(
        string old, string oldVersion, string sound, string soundVersion)
    {
        Install(205, Stories(Story(1)), ("video_stories.json", """ "list":[{"id":1}]"""));
        MakeOld(old);

        DataMigration.RunMigrationsBeforeUpdate();

        Assert.Equal(("", "1"), (Select($"categoryId FROM {old}"), Select($"id FROM {sound}")));
        Assert.True(DataMigration.HasColumn(stage.Database, "Video", "subtitlesJson"));
        var saved = File.ReadAllText(Path.Combine(stage.DataFolder, "preferences.json"));
        Assert.All(["CourseInstall_version", "CourseInstall_version_207", oldVersion],
            key => Assert.Contains($"\"{key}\": -1", saved));
        Assert.Equal(1, Preferences.GetInt(soundVersion));
    }

    [Fact]
    public void A_migration_that_fails_is_taken_back_and_runs_again()
    {
        MakeOld("Video");
        Refuse("DELETE ON Video");

        Assert.ThrowsAny<Exception>(DataMigration.RunMigrationsBeforeUpdate);
        Assert.False(DataMigration.HasColumn(stage.Database, "Video", "categoryId") || DataMigration.IsMigration002Applied());

        StopRefusing();
        DataMigration.RunMigrationsBeforeUpdate();
        Assert.True(DataMigration.HasColumn(stage.Database, "Video", "CATEGORYID"));
    }

    [Theory]
    [InlineData(false, "1:2 2:1")]
    [InlineData(true, "1:2")]
    public void The_clean_up_keeps_the_newest_of_each_owned_activity_once(bool lacksChallengeTable, string left)
    {
        stage.Database.Execute("INSERT INTO Story (id) VALUES (1)");
        stage.Database.Execute(
            lacksChallengeTable ? "DROP TABLE ReadingChallengeStory" : "INSERT INTO ReadingChallengeStory (id) VALUES (2)");
        const string Rows = "(activityId, lessonId, version) VALUES (9, 1, 1), (9, 1, 2), (9, 1, 2), (9, 2, 1), (9, 3, 1)";
        stage.Database.Execute("INSERT INTO StoryActivity " + Rows);

        DataMigration.RunMigrationsAfterUpdate();
        stage.Database.Execute("INSERT INTO LessonActivity " + Rows);
        DataMigration.RunMigrationsAfterUpdate();

        Assert.Equal(left, Select("lessonId || ':' || version FROM StoryActivity ORDER BY lessonId"));
        Assert.Equal("5", Select("COUNT(*) FROM LessonActivity"));
    }

    static string Story(int id, int activity = 1, int level = 4) =>
        $$"""{"id":{{id}},"levels":[{{level}}],"order_by":{{id * 10}},"activity":[{"lesson_id":{{id}},"activity_id":{{activity}}}]}""";

    static (string, string) Stories(string list, string spine = "") =>
        ("stories.json", $""" "list":[{list}],"list_spine":[{spine}]""");

    /// <summary>As an earlier release made the table.</summary>
    void MakeOld(string table)
    {
        stage.Database.Execute("DROP TABLE " + table);
        stage.Database.Execute("CREATE TABLE " + table + " AS SELECT 1 AS id");
    }

    /// <summary>Every version travels under the same name, so a bundle that stayed in the cache would show.</summary>
    bool Install(int course, params (string Name, string Members)[] files)
    {
        server.Put("sub/course.bundle", AssetContainer.Pack("course",
            files.Select(file => (file.Name, Encoding.UTF8.GetBytes($$"""{"version":{{version + 1}},{{file.Members}}}""")))));
        return Update(course, "sub/course.bundle");
    }

    bool Update(int course, string bundle)
    {
        var info = new CourseInfo { PathBundle = bundle, Version = ++version };
        var paths = new PathInstall { PathCourseInstallBundle = server.Url(""), Courses = new() { [$"{course}"] = info } };
        return stage.Await(new CourseUpdateManager().ProcessCourseUpdate(new() { PathInstall = paths }, course, info));
    }
}
