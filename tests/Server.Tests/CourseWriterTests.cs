using static Pivran.Server.Tests.Visitor;

namespace Pivran.Server.Tests;

public sealed class CourseWriterTests : IDisposable
{
    readonly TestServer server = TestServer.Empty();

    public void Dispose() => server.Dispose();

    [Fact]
    public async Task Only_what_changed_gets_a_new_version_and_what_left_is_listed()
    {
        var course = new CourseContent
        { Categories = [new(1, "Animals")], Stories = [new(1, "Same"), new(2, "Old"), new(3, "Gone")] };
        var first = server.Publish(course);
        var before = await new Visitor(server).Course(205);
        Assert.Equal(first.Version, server.Publish(course).Version);

        server.Publish(course with { Stories = [new(1, "Same"), new(2, "New")] });
        var after = await new Visitor(server).Course(205);

        Assert.True((int)(await new Visitor(server).Data(Manifest))["p_i"]!["c"]!["205"]!["v"]! > first.Version);
        Assert.Equal(11, after.Count);
        Assert.Equal(["stories.json"],
            after.Keys.Where(name => (int)after.Json(name)["version"]! > (int)before.Json(name)["version"]!));
        Same("[3]", after.Json("stories.json")["removes"]);
        Assert.Equal([true, false],
            before.List("stories.json").Zip(after.List("stories.json"),
                (old, now) => (int)old["version"]! == (int)now["version"]!));
    }

    /// <summary>Others read the folder while a build or a test run packs the same library once more.</summary>
    [Fact]
    public void Publishing_the_same_course_again_touches_no_file()
    {
        var course = new CourseContent { Stories = [new(1, "Same")] };
        server.Publish(course);
        var folder = Path.Combine(server.MediaFolder, MediaLayout.Courses);
        Directory.SetLastWriteTimeUtc(folder, DateTime.UnixEpoch);

        server.Publish(course);

        Assert.Equal(DateTime.UnixEpoch, Directory.GetLastWriteTimeUtc(folder));
    }

    /// <summary>The packer gives a story the version of what is downloaded, or a new cover would cost every child the download.</summary>
    [Fact]
    public async Task A_new_date_is_published_though_the_story_keeps_its_version()
    {
        StoryEntry story = new(1, "Same") { Version = 7, DatePublish = 1 };
        var first = server.Publish(new() { Stories = [story] });

        Assert.True(server.Publish(new() { Stories = [story with { DatePublish = 2 }] }).Version > first.Version);
        var published = (await new Visitor(server).Course(205)).List("stories.json")[0]!;
        Assert.Equal((2, 7), ((int)published["date_publish"]!, (int)published["version"]!));
    }

    [Fact]
    public async Task An_interactive_video_is_written_under_the_keys_that_the_program_reads()
    {
        server.Publish(new()
        { InteractiveVideos = [new(1, "Wash", GameId: 9, SeriesId: 2, "iv/config.json") { Order = 4, Version = 3 }] });

        Same("""
            [{"id":1,"game_id":9,"series_id":2,"name":"Wash","thumb":"","content_path":"iv/config.json","content_version":1,
              "order":4,"date_publish":0,"version":3}]
            """, (await new Visitor(server).Course(205)).List("interactive_videos.json"));
    }

    [Fact]
    public void Two_items_with_one_id_are_not_published() =>
        Assert.Throws<InvalidDataException>(() => server.Publish(new() { Lessons = [new(1, "One"), new(1, "Other")] }));
}
