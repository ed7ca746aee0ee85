using Newtonsoft.Json.Linq;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.Tests;

public sealed class FrameStoryTests : AnimatedReaderTest
{
    protected override string ScreenName => "AnimationStoryScreenCanvas";

    [Fact]
    public void A_clip_sounds_its_effect_and_returns_to_its_first_frame_unless_the_page_says_otherwise()
    {
        WriteAnimated(1);
        files["purr.wav"] = SilentWave(0.5);
        Change("50.json", word => word["audio_effect"] = JArray.Parse("""[{"link":"cat.wav"},{"link":"purr.wav"}]"""));
        Change($"{StoryId}_page_1.json", page => page["image"]![0]!["animation_reset"] = null);
        Open();

        Listen();
        stage.Step();
        Assert.Equal(0, CatSeenAt(Start));
        Assert.Equal("purr", stage.Sounds[^1]);
    }

    [Theory]
    [InlineData(5, true)]
    [InlineData(6, false)]
    public void A_picture_covers_a_clip_only_with_a_higher_order(int pictureOrder, bool isCatSeen)
    {
        WriteAnimated(1);
        AddText("7.json", """{"image":[{"link":"0.svg"}]}""");
        Change($"{StoryId}_page_1.json", page =>
        {
            page["image"]![0]!["z_order"] = 5;
            ((JArray)page["image"]!).Add(JObject.Parse($$"""
                {"type":"image","word_id":7,"z_order":{{pictureOrder}},"position":"{500,384}","contentsize":"{400,400}"}
                """));
        });
        Open();
        stage.Step();

        Assert.Equal(isCatSeen, CatSeenAt(Start) == 0);
    }

    [Fact]
    public void No_clip_or_texture_outlives_its_page()
    {
        WriteAnimated(1, 1, 1, 1, 1, 1, 1, 1);
        Open();
        var first = stage.Shown("AnimationView_0").Require<Image>().Texture!;
        for (var page = 1; page < 8; page++)
        {
            Listen();
            SwipeOn();
        }

        Assert.True(first.IsDestroyed);
        Assert.Equal(5, ClipParents());
        reader.Owner.DestroyNow();
        Assert.Equal(0, ClipParents());

        static int ClipParents() => World.Roots.Count(root => root.Name.StartsWith("flimoParent_"));
    }

    [Fact]
    public void Leaving_at_once_also_frees_the_clips_of_the_page_that_was_never_uncovered()
    {
        WriteAnimated(1, 1);
        Open();

        reader.Owner.DestroyNow();
        Assert.DoesNotContain(World.Roots, root => root.Name.StartsWith("flimoParent_"));
    }

    protected override string AnimationFile(int page) => $"animation/cat{page}.clip";

    protected override void AddAnimation(int page, JObject word, JToken item)
    {
        word["animation"] = JArray.Parse($$"""[{"file_path":"clips/cat{{page}}.dat"}]""");
        item["position"] = "{675, 384}";
        item["contentsize"] = "{550, 200}";
        item["animation_reset"] = false;
        item["touch"]![0]!["boundingbox"] = "{{350, 0}, {200, 200}}";
        AddText($"animation/cat{page}.scene", $"""<FrameClip data="cat{page}.clip" size="0"/>""");
        AddText(AnimationFile(page), $$$"""
            {"v":"5.7.0","fr":20,"ip":0,"op":20,"w":540,"h":200,"layers":[
              {"ty":1,"sc":"{{{RedOf(page)}}}","sw":200,"sh":200,"ip":0,"op":20,
               "ks":{"p":{"a":1,"k":[{"t":0,"s":[0,0]},{"t":19,"s":[340,0]}]} } }]}
            """);
    }
}
