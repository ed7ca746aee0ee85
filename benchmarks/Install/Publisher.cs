/*
 * Runs a content server on a temporary folder and publishes generated courses to it. Each call of
 * PublishNextEdition raises the edition, writes the main course and the reading challenge, and
 * notes which version of each stands for that edition. Remains uses these notes, through
 * EditionOf, to turn the versions that a device has recorded into editions and compare them with
 * the names in its tables.
 */
using Pivran.Server;

namespace Pivran.Benchmarks;

/// <summary>The real content server with made-up courses. Every entry bears the number of its edition as its name.</summary>
sealed class Publisher : IDisposable
{
    public const int StoryActivities = 2, LessonActivities = 4, Videos = 200, ChallengeStories = 100;
    /// <summary>
    /// Must stay above the ids of the main course's stories, since readers of StoryActivity tell
    /// the two courses apart by it.
    /// </summary>
    public const int FirstChallengeStory = 1_000_000;

    const string Description = "A little fox finds a red hat in the garden and asks all of his friends whose it might be.";
    const string Timings = """[{"w":"Red","s":0,"e":400,"ts":0,"te":2},{"w":"fox","s":400,"e":900,"ts":4,"te":6}]""";

    readonly string folder = Directory.CreateTempSubdirectory("pivran-server-").FullName;
    readonly ContentServer server;
    /// <summary>
    /// The course belongs to the key, because two courses may bear the same version number.
    /// </summary>
    readonly Dictionary<(int Course, int Version), int> editions = [];

    public Publisher(int stories, int lessons)
    {
        (Stories, Lessons) = (stories, lessons);
        // The folder has to exist before the server is started on it, and the server has to run
        // before it can sign the learner in.
        Directory.CreateDirectory(Media);
        server = Task.Run(() => ContentServer.StartAsync(new(folder, Media))).Result;
        Token = server.Memory.SignIn(Learner.UserId);
    }

    public int Stories { get; }
    public int Lessons { get; }
    public int Edition { get; private set; }
    public string Token { get; }
    public string Address => server.Address;
    public ServerMemory Memory => server.Memory;

    string Media => Path.Combine(folder, "media");

    /// <summary>The edition that a version of a course, or of one of its files, stands for; 0 for none.</summary>
    public int EditionOf(int course, int version) => editions.GetValueOrDefault((course, version));

    public void PublishNextEdition()
    {
        // Raised before use, so the first edition is 1 and 0 is free to mean none. The name must
        // stay a plain number, because Remains reads it as one.
        var name = $"{++Edition}";
        Publish(new()
        {
            Stories = Many(1, Stories, id => Story(id, name)),
            Lessons = Many(1, Lessons, id => new LessonEntry(id, name)
            {
                Description = Description, Levels = [40 + id % 6], OrderBy = id,
                Activity = Activities(id, LessonActivities, name),
            }),
            Videos = Many(1, Videos, id => new VideoEntry(id, name, $"{id}.mp4") { Categories = [1] }),
        });
        var challenge = Many(FirstChallengeStory, ChallengeStories, id => Story(id, name));
        Publish(new(CourseContent.ReadingChallenge) { Stories = challenge });
    }

    public void Dispose()
    {
        // The server is stopped first, so that it no longer uses the folder when that is deleted.
        Task.Run(() => server.DisposeAsync().AsTask()).Wait();
        Files.Delete(folder);
    }

    /// <summary>
    /// Publishing comes first, as it yields the version for the key. A version that is met again
    /// would then stand for the newer edition.
    /// </summary>
    void Publish(CourseContent course) => editions[(course.Id, CourseWriter.Publish(Media, course).Version)] = Edition;

    static StoryEntry Story(int id, string name) => new(id, name)
    {
        Description = Description, Levels = [4 + id % 14], Categories = [1 + id % 20], Thumb = $"{id}.png",
        FileBundle = $"{id}.bundle", StoryInfo = new($"{id}.ogg", 900, SyncData: Timings),
        Activity = Activities(id, StoryActivities, name),
    };

    static ActivityEntry[] Activities(int owner, int count, string name) => Many(0, count, order =>
        new ActivityEntry(owner * 10 + order, owner, name, order) { GameMainId = 1001, UrlDownload = $"{owner}-{order}.zip" });

    static T[] Many<T>(int first, int count, Func<int, T> make) => [.. Enumerable.Range(first, count).Select(make)];
}
