using System.Buffers.Binary;
using System.Text;
using System.Text.RegularExpressions;
using System.Xml.Linq;
using Newtonsoft.Json.Linq;
using NVorbis;
using static Pivran.Server.Tests.Visitor;

namespace Pivran.Server.Tests;

// What only one kind of item has: icons, film and subtitles, a long sound.
public sealed partial class LibraryTests
{
    [Fact]
    public async Task The_reading_challenge_is_ten_stories_of_the_shelf_in_their_order()
    {
        var challenge = (await new Visitor(server).Course(207)).List("stories.json");

        Assert.Equal(Enumerable.Range(1, 10), challenge.Select(story => (int)story["order_by"]!));
        Assert.Subset(course.List("stories.json").Select(story => $"{story["file_bundle"]}").ToHashSet(),
            challenge.Select(story => $"{story["file_bundle"]}").ToHashSet());
    }

    [Theory]
    [InlineData("A Pig at Zur's Picnic")]
    [InlineData("A Sheep on the Train")]
    [InlineData("Where Are the Fish?")]
    public async Task Every_icon_is_a_picture_and_finds_the_word_that_it_stands_for(string title)
    {
        var story = course.List("stories.json").Single(story => $"{story["name"]}" == title);
        Assert.Equal(3, (int)story["story_info"]!["type"]!);
        var bundle = await Archive.Fetch($"{bases["s"]}{story["file_bundle"]}");
        var blocks = bundle.Keys.Where(name => name.Contains("_page_")).SelectMany(page => bundle.Json(page)["text"]!);

        AllOf(blocks.SelectMany(block => block["config_image"]!), icon =>
        {
            var block = icon.Ancestors().OfType<JObject>().First();
            var (sentence, word) = (bundle.Json($"{block["word_id"]}.json"), bundle.Json($"{icon["word_id"]}.json"));
            var occurrences = Regex.Count($"{sentence["text"]}", $@"\b{word["text"]}\b");
            Assert.InRange((int)icon["position_num"]![0]!, 1, occurrences);
            // The player lights the nth written word at the nth timing.
            Assert.Equal($"{sentence["text"]}".Split(' ').Length, sentence["audio"]![0]!["sync_data"]!.Count());
            Assert.Equal("svg", XElement.Load(new MemoryStream(bundle[$"{word["image"]![0]!["link"]}"])).Name.LocalName);
        });
    }

    [Fact]
    public Task Every_video_streams_with_sound_and_is_subtitled_alike_in_three_languages() =>
        Task.WhenAll(course.List("video_stories.json").Select(CheckVideo));

    async Task CheckVideo(JToken video)
    {
        var film = Boxes(await Http.GetByteArrayAsync(server.Url($"{video["path"]}"))).ToList();

        // A player can begin before the end has come only if the index is in front.
        Assert.Equal(["moov", "mdat"], film.Select(box => box.Name).Where(name => name is "moov" or "mdat"));
        Assert.Equal(["avc1", "mp4a"], film.Where(box => box.Name == "stsd").Select(box => Boxes(box.Body[8..]).First().Name));
        Assert.All(film.Where(box => box.Name == "mdhd"),
            track => Assert.Equal((int)video["duration"]!, (double)Number(track.Body, 16) / Number(track.Body, 12), 0.5));

        var times = new Dictionary<string, TimeSpan[]>();
        foreach (var subtitle in video["subtitles"]!)
        {
            var cues = (await Http.GetStringAsync(server.Url($"{subtitle["path"]}"))).Trim().Split("\n\n");
            Assert.All(cues, (cue, index) =>
                Assert.Matches($@"^{index + 1}\n[\d:]{{8}},\d{{3}} --> [\d:]{{8}},\d{{3}}\n\S.*$", cue));
            times[$"{subtitle["lang"]}"] = [.. cues.SelectMany(cue => cue.Split('\n')[1].Split(" --> "))
                .Select(time => TimeSpan.Parse(time.Replace(',', '.')))];
        }
        Assert.Equal(["en", "th", "vi"], times.Keys.Order());
        Assert.All(times.Values, each => Assert.Equal(times["en"].Order(), each));
        Assert.InRange(times["en"][^1].TotalSeconds, 1, (int)video["duration"]!);
    }

    [Fact]
    public async Task Every_audio_book_sounds_for_as_long_as_its_entry_says()
    {
        var books = course.List("audio_books.json");
        Assert.NotEmpty(books);
        foreach (var book in books)
        {
            var file = await Http.GetByteArrayAsync($"{bases["au"]}{book["file"]}");
            using var sound = new VorbisReader(new MemoryStream(file));

            var (samples, peaks, read) = (new float[10 * sound.SampleRate], new List<float>(), 0L);
            for (int count; (count = sound.ReadSamples(samples, 0, samples.Length)) > 0; read += count)
                peaks.Add(samples.Take(count).Max());

            Assert.Equal((int)book["duration"]!, 1000.0 * read / sound.SampleRate, 50.0);
            Assert.All(peaks.SkipLast(1), peak => Assert.InRange(peak, 0.2f, 0.99f));
            Assert.Equal(file.Length, (int)book["size"]!);
            Assert.StartsWith($"{book["name"]}", $"{book["content"]}");
            ExpectPainted(await Http.GetByteArrayAsync($"{bases["au_t"]}{book["thumb_image"]}"));
        }
    }

    [Fact]
    public async Task Every_game_of_an_activity_exists_and_has_a_thumbnail()
    {
        foreach (var id in Activities.Select(activity => (int)activity["game_main_id"]!).Where(id => id != 0).Distinct())
        {
            var game = Assert.Single(course.List("games.json"), game => (int)game["id"]! == id);
            Assert.True($"{game["path_image"]}" != "", $"Game {id} has no thumbnail.txt in its folder.");
            ExpectPainted(await Http.GetByteArrayAsync($"{bases["g_t"]}{game["path_image"]}"));
        }
    }

    /// <summary>The boxes of an MP4 file, down to those that describe its tracks.</summary>
    static IEnumerable<(string Name, byte[] Body)> Boxes(byte[] bytes)
    {
        for (var at = 0; at < bytes.Length; at += Number(bytes, at))
        {
            var (name, body) = (Encoding.ASCII.GetString(bytes, at + 4, 4), bytes[(at + 8)..(at + Number(bytes, at))]);
            yield return (name, body);
            foreach (var inner in name is "moov" or "trak" or "mdia" or "minf" or "stbl" ? Boxes(body) : [])
                yield return inner;
        }
    }

    static int Number(byte[] bytes, int at) => BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(at));
}
