using Pivran.Game.FunQuizzesTwo;
using PivranBase.Guiding;

namespace Pivran.Games.Tests;

public sealed class FillTheBoxTests
{
    const string Put = """{"type":"Template","word_id":"@games/fill-the-box/put","text":"Put"}""";
    const string Slots = """,{"type":"optional"},{"type":"optional"}""";

    [Fact]
    public void Each_answer_is_asked_for_in_turn_and_the_same_picture_is_packed_until_the_amount_is_reached()
    {
        using var stage = Play(Slots, amount: 3, "cars boats");
        foreach (var (word, picture, next) in new[] { ("cars", "car", "FinishTurn"), ("boats", "boat", "EndGame") })
        {
            stage.ExpectState("GamePlay");
            Assert.Equal($"three {word}", stage.Shown("Question").Require<Text>().Value);
            Assert.Equal(["put", "three", word], stage.Sounds.TakeLast(3).Select(Path.GetFileName));
            Assert.Empty(Packed(stage));

            for (var drop = 0; drop < 3; drop++) stage.Drag(Icon(stage, isRight: true).Owner, stage.Shown("Box"));
            Assert.Equal([picture, picture, picture], Packed(stage));
            Assert.False(stage.CanTap("Speaker"));
            stage.Until(() => stage.StateName != "GamePlay", seconds: 2);
            Assert.Equal(next, stage.StateName);
        }

        stage.ExpectEnd(completed: true);
    }

    [Theory]
    [InlineData("cars boats buses hats", "boat bus car", "car")]
    [InlineData("cars boats buses|hats pens", "boat bus car hat", "car hat")]
    [InlineData("cars missing boats|missing hats", "boat car hat", "car")]
    public void A_block_without_a_number_is_one_turn_and_each_groups_first_is_right(string groups, string shown, string right)
    {
        using var stage = Play(slots: "", amount: 2, groups);

        Assert.Equal("put ", stage.Shown("Question").Require<Text>().Value);
        Assert.Equal(shown, Names(Icons(stage)));
        Assert.Equal(right, Names(Icons(stage).Where(icon => icon.IsCorrect)));
        Assert.Equal(1, stage.Game.Require<Adapter>().GetMaxTurn());
    }

    [Fact]
    public void Six_pictures_have_room_side_by_side_on_the_shelf()
    {
        using var stage = Play(Slots, amount: 2, "cars boats buses hats pens dogs");

        var boxes = Icons(stage).Select(icon => icon.Owner.WorldBounds).OrderBy(box => box.Left).ToList();

        Assert.Equal(6, boxes.Count);
        Assert.All(boxes.Zip(boxes.Skip(1)), pair => Assert.True(pair.First.Right <= pair.Second.Left + 0.01f));
    }

    [Fact]
    public void A_spare_picture_from_the_turn_before_is_not_right_any_more()
    {
        using var stage = Play(Slots, amount: 2, "cars boats");
        var shelf = stage.Shown("Shelf").Require<IconSystemController>();
        var (car, boat) = (Icon(stage, isRight: true).Sprite, Icon(stage, isRight: false).Sprite);

        shelf.SetDataIcon([new(car, IsRight: true), new(car, IsRight: true)]);
        shelf.SetDataIcon([new(boat, IsRight: true)]);

        Assert.Equal("boat car", Names(Icons(stage)));
        Assert.Equal("boat", Names(Icons(stage).Where(icon => icon.IsCorrect)));
    }

    [Theory]
    [InlineData(0.19f, "tap")]
    [InlineData(0.21f, "pop")]
    public void A_drop_counts_from_a_fifth_inside_the_box(float share, string lastSound)
    {
        using var stage = Play(Slots, amount: 2, "cars boats");
        var icon = Icon(stage, isRight: true);
        var box = stage.Shown("Box").WorldBounds;

        var place = new Vector2(box.Left + (share - 0.5f) * icon.DropBounds.Width, box.Center.Y);
        stage.Drag(stage.PointOf(icon.Owner), Screen.FromWorld(place));

        Assert.Equal(lastSound, stage.Sounds[^1]);
    }

    [Theory]
    [InlineData(0.45f, "pop")]
    [InlineData(1, "tap")]
    public void A_thing_falls_into_the_box_from_over_its_rim_but_not_from_the_shelf(float wayToTheShelf, string lastSound)
    {
        using var stage = Play(Slots, amount: 2, "cars boats");
        var icon = Icon(stage, isRight: true);
        var rim = new Vector2(icon.Owner.Position.X, stage.Shown("Box").WorldBounds.Top);
        var nudged = icon.Owner.Position - new Vector2(0, 0.4f);

        stage.Drag(stage.PointOf(icon.Owner), Screen.FromWorld(Vector2.Lerp(rim, nudged, wayToTheShelf)));

        Assert.Equal(lastSound, stage.Sounds[^1]);
    }

    [Fact]
    public void The_hand_leaves_the_order_free()
    {
        using var stage = Play(Slots, amount: 2, "cars boats");
        stage.Until(() => stage.Game.GetInChildren<GuidingController>() is not null, seconds: 6);
        stage.Advance(0.5);
        Assert.True(stage.Shown("Hand").Scale.Y > 0, "It points from below.");
    }

    [Fact]
    public void The_third_wrong_drop_brings_the_hand_and_a_miss_is_one_but_a_tap_is_not()
    {
        using var stage = Play(Slots, amount: 2, "cars boats");
        var wrong = Icon(stage, isRight: false).Owner;

        stage.Tap(wrong);
        stage.Drag(Icon(stage, isRight: true).Owner, stage.Shown("Ellise"));
        stage.Drag(wrong, stage.Shown("Box"));
        stage.Advance(1);
        Assert.Null(stage.Game.GetInChildren<GuidingController>());

        stage.Drag(wrong, stage.Shown("Box"));
        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());
        Assert.Empty(Packed(stage));
    }

    [Fact]
    public void A_drag_cuts_the_replay_short()
    {
        using var stage = Play(Slots, amount: 2, "cars boats");
        stage.Sounds.Clear();

        stage.Tap("Speaker");
        stage.Drag(Icon(stage, isRight: true).Owner, stage.Shown("Box"));
        stage.Advance(4);

        Assert.Equal(["put", "tap", "pop"], stage.Sounds.Select(Path.GetFileName));
    }

    static Stage Play(string slots, int amount, string groups)
    {
        var data = groups.Split('|').Select(group =>
            $$"""{"answers":[{{string.Join(',', group.Split(' ').Select(word => $$"""{"word_id":{{IdOf(word)}}}"""))}}]}""");
        var stage = Stage.Play("FunQuizzesTwo", $$"""
            {"data":[{"data":[{{string.Join(',', data)}}],"option":{"question_data":{"template":[{{Put}}{{slots}}]},
              "number_drag_each_group":{"minimum":{{amount}},"maximum":{{amount}} } } }]}
            """);
        stage.ExpectState("GamePlay");
        return stage;

        static string IdOf(string word) => word == "missing" ? "987654321" : $"\"@plurals/{word}\"";
    }

    static List<IconController> Icons(Stage stage) => stage.Game.GetAllInChildren<IconController>();

    static IconController Icon(Stage stage, bool isRight) => Icons(stage).First(icon => icon.IsCorrect == isRight);

    static string Names(IEnumerable<IconController> icons) => string.Join(' ', icons.Select(icon => icon.Sprite!.Name).Order());

    static IEnumerable<string> Packed(Stage stage) =>
        from image in stage.Shown("Box").GetAllInChildren<Image>()
        where image.Owner.Name.StartsWith("Place")
        select image.Sprite!.Name;
}
