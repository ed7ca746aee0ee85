namespace Pivran.Server;

/// <summary>What was published last of a course: its bundle, and the state of each file in it.</summary>
public sealed record PublishedCourse(string File, int Version, Dictionary<string, PublishedFile> Files)
{
    /// <summary>Null while the media folder has no such course.</summary>
    public static PublishedCourse? Read(string mediaFolder, int courseId) =>
        Json.ReadFile<PublishedCourse>(Path.Combine(mediaFolder, MediaLayout.CourseState(courseId)));
}

public sealed record PublishedFile(string Hash, int Version, int[] Ids, int[] Removes);

/// <summary>Writes course bundles into a media folder. Only a file whose list has changed gets a new version.</summary>
public static class CourseWriter
{
    static readonly DateTimeOffset Epoch = new(2025, 1, 1, 0, 0, 0, TimeSpan.Zero);

    public static PublishedCourse Publish(string mediaFolder, CourseContent course)
    {
        string InMedia(string name) => Path.Combine(mediaFolder, name);

        var before = PublishedCourse.Read(mediaFolder, course.Id);
        // Versions follow the clock, so that they still rise for a device after the media folder was made anew.
        var version = Math.Max((before?.Version ?? 0) + 1, (int)(DateTimeOffset.UtcNow - Epoch).TotalSeconds);
        var lists = Lists(course).ToDictionary(file => file.Name, file => Versioned(file.Name, file.Entries));
        var files = lists.ToDictionary(list => list.Key,
            list => Revise(before?.Files.GetValueOrDefault(list.Key), list.Value, version));
        var isCurrent = files.Values.All(file => file.Version < version)
            && File.Exists(InMedia(MediaLayout.Courses + before!.File));
        var published = isCurrent ? before! : new($"course-{course.Id}-{version}.bundle", version, files);
        if (!isCurrent)
        {
            var texts = files.Select(file =>
                (file.Key, Json.Bytes(new { file.Value.Version, file.Value.Removes, List = lists[file.Key].Cast<object>() })));
            Files.Write(InMedia(MediaLayout.Courses + published.File), AssetContainer.Pack($"course-{course.Id}", texts));
            Files.Write(InMedia(MediaLayout.CourseState(course.Id)), Json.Bytes(published));
        }
        WriteChanged(InMedia(MediaLayout.ActivityList(course.Id)), Json.Bytes(GameActivities(course)));
        ContentStore.DeleteAll(InMedia(MediaLayout.Courses), $"course-{course.Id}-*.bundle", but: published.File);
        return published;
    }

    /// <summary>What has not changed is left alone, since another process may be reading the folder.</summary>
    static void WriteChanged(string path, byte[] bytes)
    {
        if (!File.Exists(path) || !File.ReadAllBytes(path).AsSpan().SequenceEqual(bytes))
            Files.Write(path, bytes);
    }

    static (string Name, IReadOnlyList<CourseEntry> Entries)[] Lists(CourseContent course) =>
    [
        ("categories.json", course.Categories),
        ("authors.json", course.Authors),
        ("story_group_levels.json", course.StoryLevels),
        ("stories.json", course.Stories),
        ("lesson_group_levels.json", course.LessonLevels),
        ("lessons.json", course.Lessons),
        ("video_stories.json", course.Videos),
        ("audio_book_group_levels.json", course.AudioBookLevels),
        ("audio_books.json", course.AudioBooks),
        ("games.json", course.Games),
        ("interactive_videos.json", course.InteractiveVideos),
    ];

    static CourseEntry[] Versioned(string file, IReadOnlyList<CourseEntry> entries)
    {
        if (entries.GroupBy(entry => entry.Id).FirstOrDefault(same => same.Count() > 1) is { } duplicates)
            throw new InvalidDataException(
                $"{file}: {string.Join(" and ", duplicates.Select(entry => entry.Name))} share the id {duplicates.Key}.");

        return [.. entries.Select(entry =>
            entry.Version != 0 ? entry : entry with { Version = Fingerprint.Of(Json.Bytes(entry)).Number })];
    }

    static PublishedFile Revise(PublishedFile? before, CourseEntry[] entries, int version)
    {
        // An array's items would be written with the fields of their common base alone.
        var hash = Fingerprint.Of(entries.Select(Json.Bytes)).Text;
        if (before?.Hash == hash)
            return before;

        int[] ids = [.. entries.Select(entry => entry.Id)];
        return new(hash, version, ids, before == null ? [] : [.. before.Removes.Concat(before.Ids).Except(ids)]);
    }

    /// <summary>Each with its lesson's or story's name, since many activities are for the same game.</summary>
    static IEnumerable<ActivityEntry> GameActivities(CourseContent course) =>
        from owner in course.Lessons.Select(lesson => (lesson.Name, lesson.Activity))
            .Concat(course.Stories.Select(story => (story.Name, story.Activity)))
        from activity in owner.Activity
        where activity.StoryData == null
        select activity with { Name = $"{activity.Name}: {owner.Name}" };
}
