using System.Text;

namespace Pivran.Server.Tests;

// Stories that move. The blob walks to the right with a red square, while a second square waits.
public sealed partial class PackerTests
{
    const string ActedStory = "id: 12\ntitle: cat\nlevel: A\nwritten by: Us\ndrawn by: Us\n" + Shelving + """
        kind: skeleton
        page:
          backdrop: white
          actor: blob/lean at 400 600 size 200
            touch: cat
          actor: red on blob at 0 -150 size 100
          say: Why is the crow thirsty?
            act: blob to 900 600 in 4
          say: cat
            act: red to 1200 700
        """;

    [Fact]
    public async Task A_skeleton_calls_up_a_sentence_when_the_acts_before_are_done_and_is_touched_where_it_ends()
    {
        Write("stories/one/story.txt", ActedStory);

        Assert.Equal(StoryInfo.AnimationSpine, Pack().Main.Stories[0].StoryInfo.Type);
        var bundle = await StoryBundle();
        var skeleton = Encoding.UTF8.GetString(bundle["anim/page-1-blob.skeleton"]).Split('\n');
        float NumberIn(string mark, int word) =>
            float.Parse(skeleton.First(line => line.Contains(mark)).Trim().Split(' ')[word].TrimEnd('%'));
        Assert.Equal(0, NumberIn("audio_1", 1));
        Assert.Equal(4, NumberIn("audio_2", 1) / 100 * NumberIn("animation Action", 2), 0.05);
        Assert.StartsWith("{{800, ", $"{bundle.Json("12_page_1.json")["image"]!.Single()["touch"]![0]!["boundingbox"]}");
    }

    [Fact]
    public async Task A_call_waits_for_the_sentence_that_is_being_spoken_and_another_sound_does_not()
    {
        Borrow("animals/cat", "stories/one/call");
        Borrow("../../src/Shared/Sounds/boing", "stories/one/boing");
        Write("stories/one/story.txt", ActedStory.Replace("to 900 600 in 4", "to 900 600 in 0.1\n      sound: call")
            .Replace("act: red to 1200 700", "act: red to 1200 700 in 0.1\n      sound: boing"));
        Pack();

        var skeleton = Encoding.UTF8.GetString((await StoryBundle())["anim/page-1-blob.skeleton"]).Split('\n');
        float SecondsOf(string cue) => float.Parse(skeleton.First(line => line.Contains(cue)).Trim().Split(' ')[1].TrimEnd('%')) / 100
            * float.Parse(skeleton.First(line => line.Contains("animation Action")).Trim().Split(' ')[2]);

        Assert.True(SecondsOf("call") > 1, $"{SecondsOf("call")}");
        Assert.True(SecondsOf("audio_2") > SecondsOf("call") + 0.5);
        Assert.Equal(SecondsOf("audio_2"), SecondsOf("boing"), 0.05);
    }

    [Theory]
    [InlineData("skeleton")]
    [InlineData("frames")]
    public async Task The_camera_sees_actors_where_it_sees_pictures(string kind)
    {
        // The picture is where the red square ends.
        const string Square = "red on blob at 0 -150 size 100";
        Write("stories/one/story.txt", ActedStory.Replace("kind: skeleton", $"kind: {kind}")
            .Replace(Square, $"{Square}\n    touch: cat")
            .Replace("  backdrop: white", "  camera: 1000 560 850\n  picture: red at 1200 700 size 100\n    touch: cat"));
        Pack();

        var areas = (await StoryBundle()).Json("12_page_1.json")["image"]!.Select(thing => $"{thing["touch"]![0]!["boundingbox"]}");

        Assert.Equal(2, areas.Count(area => area == "{{1150, 4}, {200, 200}}"));
    }

    [Theory]
    [InlineData("skeleton")]
    [InlineData("frames")]
    public async Task An_actor_that_comes_later_acts_with_the_others_but_says_only_its_word_at_a_touch(string kind)
    {
        Write("stories/one/story.txt", ActedStory.Replace("kind: skeleton", $"kind: {kind}").Replace("  say: Why", """
              actor: red/unseen at 1400 500 size 100
                name: gift
                touch: cat
              say: Why
            """).Replace("act: red to", "act: gift/in then still; red to"));

        Pack();
        var page = (await StoryBundle()).Json("12_page_1.json")["image"]!;

        Assert.Equal(["animation", "animation", "layout"], page.Select(thing => (string?)thing["type"]).Order());
        Assert.Single(page, thing => (string?)thing["type"] == "animation" && thing["touch"]!.Any());
        Assert.Single(page, thing => (string?)thing["type"] == "layout" && thing["touch"]!.Any());
    }

    [Fact]
    public void A_changed_direction_makes_a_new_version_and_a_changed_cover_none()
    {
        int VersionOf(string story)
        {
            Write("stories/one/story.txt", story.Replace("kind: skeleton", "kind: frames"));
            return Pack().Main.Stories[0].Version;
        }

        var first = VersionOf(ActedStory);
        Assert.Equal(first, VersionOf(ActedStory.Replace("picture: red", "picture: red size 50")));
        Assert.NotEqual(first, VersionOf(ActedStory.Replace("in 4", "in 3")));
    }

    [Fact]
    public void A_sound_of_another_format_is_told_with_its_file()
    {
        Write("stories/one/door.ogg", "OggS, but OpusHead");
        Write("stories/one/story.txt", ActedStory.Replace("1200 700", "1200 700\n      sound: door"));

        Assert.EndsWith("door.ogg", Assert.Throws<SourceException>(Pack).Place);
    }

    [Theory]
    [InlineData("kind: skeleton", "kind: skelton", 10, "Did you mean 'skeleton'?")]
    [InlineData("act: blob to", "act: blub to", 17, "Did you mean 'blob'?")]
    [InlineData("act: blob to", "act: blob/leen to", 17, "Did you mean 'lean'?")]
    [InlineData("act: blob to 900 600", "act: blob on red", 17, "cannot carry")]
    [InlineData("in 4", "in 0", 17, "above 0")]
    [InlineData("900 600", "9000 600", 14, "beside the page")]
    [InlineData("actor: red on", "actor: blob on", 15, "name:")]
    [InlineData(" size 100", "", 15, "An actor reads like")]
    [InlineData("1200 700", "1200 700\n      sound: bang", 20, "no sound")]
    public void A_mistake_in_the_acting_is_told_with_its_line(string right, string wrong, int line, string advice)
    {
        Write("stories/one/story.txt", ActedStory.Replace(right, wrong));

        var mistake = OnlyMistake();

        Assert.EndsWith($"story.txt({line})", mistake.Place);
        Assert.Contains(advice, mistake.Problem);
    }
}
