using Newtonsoft.Json.Linq;
using NVorbis;
using SkiaSharp;
using static Pivran.Server.Tests.Visitor;

namespace Pivran.Server.Tests;

/// <summary>Follows every reference of the real library over HTTP, starting from the manifest as the program does.</summary>
public sealed partial class LibraryTests : IAsyncLifetime
{
    readonly TestServer server = TestServer.WithLibrary();
    JToken bases;
    Archive course;

    IEnumerable<JToken> Activities =>
        course.List("lessons.json").Concat(course.List("stories.json")).SelectMany(owner => owner["activity"]!);

    public async Task InitializeAsync()
    {
        bases = (await new Visitor(server).Data(Manifest))["d"]!;
        course = await new Visitor(server).Course(205);
    }

    public Task DisposeAsync()
    {
        server.Dispose();
        return Task.CompletedTask;
    }

    [Theory]
    [InlineData("stories.json", "story_group_levels.json"), InlineData("lessons.json", "lesson_group_levels.json")]
    [InlineData("audio_books.json", "audio_book_group_levels.json")]
    public void Every_item_stands_on_a_known_shelf(string items, string levels) => AllOf(course.List(items), item =>
    {
        Assert.Contains((int)item["levels"]![0]!, course.List(levels).SelectMany(group => Ids(group["levels"]!)));
        Assert.Contains((int)item["categories"]![0]!, Ids(course.List("categories.json")));
        Assert.InRange((long)item["date_publish"]!, 1_700_000_000, int.MaxValue);
    });

    [Theory]
    [InlineData("stories.json", "s_t"), InlineData("lessons.json", "l_t"), InlineData("categories.json", "c_t")]
    [InlineData("video_stories.json", "v_t")]
    public async Task Every_thumbnail_is_a_picture(string items, string thumbs)
    {
        Assert.NotEmpty(course.List(items));
        foreach (var item in course.List(items))
            ExpectPainted(await Http.GetByteArrayAsync($"{bases[thumbs]}{item["thumb"]}"));
    }

    [Fact]
    public async Task Every_page_is_painted_and_every_word_is_timed_within_its_voice()
    {
        foreach (var story in course.List("stories.json"))
        {
            var bundle = await Archive.Fetch($"{bases["s"]}{story["file_bundle"]}");
            var title = story["story_info"]!;
            Assert.Contains((int)story["writent"]!, Ids(course.List("authors.json")));
            ExpectTimed($"{story["name"]}", Parse($"{title["sync_data"]}"), bundle[$"{title["audio"]}"]);
            if ((int)title["type"]! == StoryInfo.Video)
            {
                await ExpectFilmed(bundle);
                continue;
            }

            var words = (int)title["type"]! == StoryInfo.AI ? "story/word/" : "";
            Assert.Contains($"{story["story_id"]}_page_1.json", bundle.Keys);
            for (var number = 1; number <= bundle.Keys.Count(name => name.Contains("_page_")); number++)
            {
                var page = bundle.Json($"{story["story_id"]}_page_{number}.json");
                ExpectPainted(bundle[$"{page["bg_img"]!["path"]}"]);
                foreach (var word in page.SelectTokens("$..word_id").Select(id => bundle.Json($"{words}{id}.json")))
                    ExpectTimed($"{word["text"]}", word["audio"]![0]!["sync_data"]!, bundle[words + word["audio"]![0]!["link"]]);
            }
        }
    }

    [Fact]
    public async Task Every_game_activity_brings_the_words_that_its_configuration_names()
    {
        Assert.Distinct(Activities.Select(activity => (int)activity["activity_id"]!));
        foreach (var activity in Activities.Where(activity => (int)activity["type"]! == 1))
        {
            var zip = await Archive.Fetch($"{bases["ac"]}{activity["url_download"]}");
            var (listed, details) = (zip.Json("list_word.json"), zip.Json("word.json")["word"]!);
            var named = zip.Json("config.json").SelectTokens("$..*").OfType<JValue>().Select(value => $"{value}");
            Assert.Distinct(Ids(listed));
            Assert.Equal(Ids(listed), Ids(details));
            Assert.Subset(named.ToHashSet(), Ids(listed).Select(id => $"{id}").ToHashSet());
            Assert.DoesNotContain(named, value => value.StartsWith('@'));

            foreach (var (entry, detail) in listed.Zip(details))
            {
                var bundle = await Archive.Fetch($"{bases["w_b"]}{entry["path_bundle"]}");
                var word = bundle.Json($"{entry["id"]}.json");
                var audio = word["audio"]!.Single(audio => (int)audio["id"]! == (int)detail["audios"]![0]!);
                ExpectTimed($"{detail["text"]}", audio["sync_data"]!, bundle[$"{audio["file_path"]}"]);
                Assert.Equal(detail["images"]!.Values<int>(), Ids(word["image"]!));
                Assert.All(word["image"]!, image => Assert.Contains($"{image["file_path"]}", bundle.Keys));
                Assert.Equal(detail["videos"]!.Values<int>(), Ids(word["video"]!));
                Assert.All(word["video"]!, video => Assert.Contains($"{video["file_path"]}", bundle.Keys));
            }
        }
    }

    [Fact]
    public void A_lessons_story_is_that_of_the_shelf() => AllOf(Activities.Where(each => (int)each["type"]! == 2), activity =>
    {
        var story = course.List("stories.json").Single(story => (int)story["id"]! == (int)activity["story_id"]!);
        Assert.Equal(0, (int)activity["game_main_id"]!);
        Assert.All(["story_id", "name", "file_bundle", "thumb", "story_info"],
            key => Assert.Equal($"{story[key]}", $"{activity["story_data"]![key]}"));
    });

    [Fact]
    public async Task The_addresses_that_the_program_builds_by_itself_lead_to_the_same_files()
    {
        var activity = Activities.First(each => (int)each["type"]! == 1);
        var found = await new Visitor(server)
            .Data($"/platform_go/api/v1/activity?course_id=205&game_ids={activity["game_main_id"]}");

        AllOf(found, each => Assert.Equal((int)activity["game_main_id"]!, (int)each["g_i"]!));
        var zip = await Archive.Fetch(
            server.Url($"{found.Single(each => (int)each["i"]! == (int)activity["activity_id"]!)["f"]}"));
        await Archive.Fetch(server.Url($"App/zip/hdr/word_bundle/android/{zip.Json("list_word.json")[0]!["path_bundle"]}"));
        ExpectPainted(await Http.GetByteArrayAsync(
            server.Url($"upload/cms_platform/thumb/game-category/{course.List("categories.json")[0]!["thumb"]}")));
    }

    async Task ExpectFilmed(Archive bundle)
    {
        var config = bundle.Json("activity/film/config.json");
        Assert.NotEmpty(await Http.GetByteArrayAsync($"{bases["v"]}{config["option"]!["video_url"]}"));
        AllOf(config["data"]!, slice =>
            ExpectPainted(bundle[$"story/word/{bundle.Json($"story/word/{slice["start_frame"]}.json")["image"]![0]!["link"]}"]));

        var sentences = bundle.Keys.Where(name => name.Contains("_page_")).SelectMany(page => bundle.Json(page)["text"]!);
        AllOf(sentences.Select(sentence => bundle.Json($"story/word/{sentence["word_id"]}.json")), word => ExpectTimed(
            $"{word["text"]}", word["audio"]![0]!["sync_data"]!, bundle[$"story/word/{word["audio"]![0]!["link"]}"]));
    }

    static IEnumerable<int> Ids(JToken list) => list.Select(item => (int)item["id"]!);

    static void AllOf(IEnumerable<JToken> items, Action<JToken> check)
    {
        Assert.NotEmpty(items);
        Assert.All(items, check);
    }

    static void ExpectPainted(byte[] picture)
    {
        using var codec = SKCodec.Create(new MemoryStream(picture));
        using var small = SKBitmap.Decode(codec, codec.Info.WithSize(codec.GetScaledDimensions(1 / 8f)));
        Assert.True(small.Pixels.Distinct().Take(50).Count() == 50, "The picture is blank.");
    }

    static void ExpectTimed(string text, JToken times, byte[] sound)
    {
        using var voice = new VorbisReader(new MemoryStream(sound));
        var end = 0;
        Assert.Equal(text.Split(' ').Where(word => word.Any(char.IsLetterOrDigit)), times.Select(time => $"{time["w"]}"));
        foreach (var time in times)
        {
            Assert.Equal($"{time["w"]}", text[(int)time["ts"]!..((int)time["te"]! + 1)]);
            Assert.InRange((int)time["s"]!, end, (int)time["e"]! - 1);
            end = (int)time["e"]!;
        }

        // An author's own recording, which names no source, may end with a pause.
        Assert.InRange(voice.TotalTime.TotalMilliseconds - end, 0, voice.Tags.GetTagSingle("SOURCE") == "" ? 2000 : 200);
    }
}
