/*
 * Passes names, archive entries, links and addresses that point elsewhere through the download and
 * unpacking routes, and checks that nothing beside the permitted folders changes. The constructor
 * plants files next to and within those folders and records them with Guarded, and most tests
 * compare a second Guarded with that record. UnpackEverywhere sends one archive through four
 * routes, and Prepare covers the unpacking of an activity already on the device. Results of the
 * calls are mostly ignored, because a refusal and a harmless success are equally acceptable.
 */
using System.IO.Compression;
using Pivran.Config;
using Pivran.Course;
using Pivran.Data.Models.ORM;
using Pivran.Manager.Home.Story;

namespace Pivran.Tests.Content;

/// <summary>
/// Names, archives and addresses that try to get out of their folders. Each folder has a precious file beside it.
/// </summary>
public sealed class HostileContentTests : ContentTest
{
    /// <summary>
    /// The order matters: Prepare takes the first two entries as the zip and extract folders.
    /// </summary>
    static readonly string[] Allowed =
    [
        "lessons/activities/zips", "lessons/activities/extracts", "story/bundles", "story/videos", "story/gen_story_zips",
        "audiobooks/audio", "Downloads/Games", "AssetGroups/Games",
    ];

    readonly string outside;
    readonly List<string> before;

    public HostileContentTests()
    {
        outside = Directory.CreateDirectory(Data("elsewhere")).FullName;
        // The path resolves to the parent, for example lessons/activities/precious, which is
        // exactly where "../precious" would land from the zips folder.
        foreach (var folder in Allowed)
            Files.Write(Data($"{folder}/../precious"), "mine");
        // These belong to another item within a permitted folder, the target of "../other/page"
        // from an item's own folder.
        Files.Write(Data("story/gen_story_zips/other/page"), "mine");
        Files.Write(Data("lessons/activities/extracts/other/page"), "mine");
        // The record must come after all planting. It includes file contents, so overwriting a
        // file shows up as well as adding or removing one.
        before = Guarded();
    }

    public static TheoryData<string> Escapes =>
        ["../precious", "..\\precious", "../../precious", "x/../../precious", "OUTSIDE/new"];

    [Theory]
    [MemberData(nameof(Escapes))]
    [InlineData("..")]
    [InlineData(".")]
    [InlineData("...zip")]
    [InlineData(".zip")]
    [InlineData("a/")]
    [InlineData("other/..")]
    [InlineData("/../../precious")]
    [InlineData("x\\..\\..\\precious.zip")]
    public void A_name_stays_in_its_folder(string name)
    {
        // The absolute path differs per test instance and cannot be in the static theory data, so
        // it is filled in here.
        name = name.Replace("OUTSIDE", outside);
        // Whatever is asked for is answered with a sound archive, so that only the name decides.
        var url = server.Put("any.zip", Zip(("page.json", Noise(9))));
        // The trailing "?" turns any name appended to the address into a query, so the server
        // still answers with any.zip.
        CourseInstallConfig.DownloadActivityBaseURL = CourseInstallConfig.DownloadStoryBundleBaseURL = url + "?";
        // Here the version carries the name, since it becomes part of the stored zip's file name.
        // The path leads from games/ up to any.zip.
        stage.Insert(new GameData { gameId = 1, path = "../any.zip", version = name });

        new CourseLessonDownloadManager().StartDownloadLesson(1, 0, [new ActivityDownloadItem(1, name)], isPriority: true);
        new CourseLessonDownloadManager().StartDownloadLesson(2, 0, [new StoryDownloadItem(1, 1, name)], isPriority: true);
        new CourseStoryDownloadManager().StartStoryDownload(1, name, null, StoryType.Static, isPriority: true);
        new AIGenStoryDownloadManager().StartDownload(new() { Id = name, StoryUrl = url }, isPriority: true);
        new AIGenStoryDownloadManager().StartDownload(new() { Id = "ai-1", StoryUrl = $"{url}?/{name}" }, isPriority: true);
        // Escaping turns slashes into %2F, so the whole name reaches the manager as the last
        // segment of the address and is decoded only there.
        AudioBookDownloadManager.Instance.StartDownloadAudioBook(
            1, 0, [$"{hand.Address}/{Uri.EscapeDataString(name)}"], true, true);
        // Some names may end the book before any request is made, so an answer is given only while
        // a download is active.
        if (AudioBookDownloadManager.Instance.GetAllActiveDownloadStates().Count > 0)
            hand.Next().Answer(body: "sound");
        new CreateGameHandel().CreateGame(new([]), 1).Forget();
        Settle();
        Prepare(name);

        Assert.Equal(before, Guarded());
    }

    [Theory]
    [MemberData(nameof(Escapes))]
    [InlineData("../other/page")]
    [InlineData("../../../precious")]
    public void An_archive_stays_in_its_folder(string entry)
    {
        UnpackEverywhere(Zip(("page.json", Noise(9)), (entry.Replace("OUTSIDE", outside), Bytes("theirs"))));

        Assert.Equal(before, Guarded());
    }

    [Theory]
    [InlineData("link/new")]
    [InlineData("link")]
    [InlineData("page.json")]
    public void An_archive_cannot_make_a_link_to_write_through(string entry)
    {
        const int linkMode = 0xA1FF;
        using var memory = new MemoryStream();
        // The content of the first entry is the link's target. When the second entry has the same
        // name, the target is the file "new" itself; otherwise it is the folder. Writing through
        // the link would in both cases create something in outside, which Guarded lists.
        memory.Write(Zip(("link", Bytes(entry == "link" ? $"{outside}/new" : outside)), (entry, Bytes("theirs"))));
        // ZIP keeps the Unix file mode in the upper 16 bits of the external attributes. The
        // archive is written back to the stream only on disposal, so the block must end before
        // ToArray.
        using (var zip = new ZipArchive(memory, ZipArchiveMode.Update, leaveOpen: true))
            zip.Entries[0].ExternalAttributes = linkMode << 16;

        UnpackEverywhere(memory.ToArray());

        Assert.Equal(before, Guarded());
        // A plain file called "link" is acceptable; what must not exist anywhere in the data
        // folder is a link.
        Assert.All(new DirectoryInfo(stage.DataFolder).GetFileSystemInfos("link", SearchOption.AllDirectories),
            link => Assert.Null(link.LinkTarget));
    }

    [Fact]
    public void Emptying_the_game_folder_follows_no_link()
    {
        Files.Write($"{outside}/photo", "mine");
        Directory.CreateSymbolicLink(Path.Combine(Directory.CreateDirectory(Data("games/deep")).FullName, "link"), outside);

        GameDataDownloadManager.ClearExtractFolder(Data("games"));

        // The link itself has to go with the folder, but the photo it leads to must remain.
        Assert.Equal(["photo"], FilesIn("elsewhere"));
        Assert.Empty(Directory.GetFileSystemEntries(Data("games")));
    }

    [Theory]
    [InlineData("../../elsewhere/1.bundle")]
    [InlineData("OUTSIDE/1.bundle")]
    public void A_catalogue_cannot_name_a_container_outside_its_folder(string container)
    {
        // The container exists and has the very scene that the table asks for, so only its
        // location can make the start fail.
        Files.Write($"{outside}/1.bundle", AssetContainer.Pack("1", [("Secret.scene", Bytes("<Object/>"))]));
        var catalogue = new CatalogueFile([new(container.Replace("OUTSIDE", outside), IsGroup: false, ["Secret.scene"])]);
        server.Put("games/1.zip", Zip(("catalog_1_v1.json", Bytes(catalogue.ToJson()))));
        stage.Insert(new GameData { gameId = 1, path = "1.zip", version = "v1" });

        Assert.Null(stage.Await(new CreateGameHandel().CreateGame(new([new() { GameID = 1, AssetKey = "Secret" }]), 1)));
        stage.ExpectLogged("lies outside its folder");
    }

    [Theory]
    [InlineData("file://")]
    [InlineData("")]
    public void An_address_cannot_read_a_file_of_the_device(string scheme)
    {
        Files.Write(Local("secret.zip"), Zip(("secret.json", Noise(9))));
        var url = scheme + Local("secret.zip");
        var config = Json(new { option = new { video_url = url } });
        Files.Write(Local("v.bundle"), AssetContainer.Pack("v",
            [("activity.json", Bytes("""[{"file":"a"}]""")), ("activity/a/config.json", config)]));

        new AIGenStoryDownloadManager().StartDownload(new() { Id = "ai-1", StoryUrl = url }, isPriority: true);
        AudioBookDownloadManager.Instance.StartDownloadAudioBook(1, 0, [url], true, true);
        VideoStoryBundleHelper.ExtractAndSaveVideoAsync(Local("v.bundle"), 9).Forget();
        Settle();

        // The planted other/page is all that the permitted folders may hold. It lies in two of
        // them, hence Distinct.
        Assert.Equal(["other/page"], Allowed.SelectMany(FilesIn).Distinct());
    }

    void UnpackEverywhere(byte[] zip)
    {
        server.Put("activities/a.zip", zip);
        server.Put("games/1.zip", zip);
        stage.Insert(new GameData { gameId = 1, path = "1.zip", version = "v1" });
        Files.Write(Data("lessons/activities/zips/b.zip"), zip);

        new CourseLessonDownloadManager().StartDownloadLesson(1, 0, [new ActivityDownloadItem(1, "a.zip")], isPriority: true);
        new AIGenStoryDownloadManager().StartDownload(
            new() { Id = "ai-1", StoryUrl = server.Url("games/1.zip") }, isPriority: true);
        new CreateGameHandel().CreateGame(new([]), 1).Forget();
        Prepare("b.zip");
        // The lesson, the generated story and the game each fetched the archive once. Without this
        // count, a route that never ran would pass the comparison unnoticed.
        Assert.Equal(3, server.Requests.Count);
    }

    void Prepare(string name)
    {
        // The task is discarded because a name may rightly make it fail; only the files left
        // behind are judged.
        _ = new PrepareGameDataHandle().PrepareGameDataAsync(Data(Allowed[0]), Data(Allowed[1]), Data("lessons/words"), name);
        Settle();
    }

    /// <summary>The files of other items, and all beside the folders that downloads are meant for, with their content.</summary>
    List<string> Guarded() =>
    [
        .. Allowed.Select(folder => folder.Split('/')[0]).Distinct()
            .SelectMany(top => FilesIn(top).Select(file => $"{top}/{file}"))
            .Where(file => file.Contains("/other/") || !Allowed.Any(folder => file.StartsWith(folder + "/")))
            .Select(file => $"{file}: {File.ReadAllText(Data(file))}"),
        .. Directory.GetFiles(stage.DataFolder, "precious*"),
        .. Directory.GetFileSystemEntries(outside),
    ];
}
