using Pivran.Game.JumbledWords;
using PivranBase.Guiding;

namespace Pivran.Games.Tests;

public sealed class JumbledWordsTests : IDisposable
{
    const string Config = """
        {"data":[{"question_data":"@games/jumbled-words/the-cat-and-the-dog-see-the-big-red-ball",
                  "high_light":["@animals/cat","@toys/ball"]}]}
        """;

    readonly Stage stage = Stage.Play("JumbledWords", Config);
    readonly List<WordColorController> tiles;
    readonly List<WordNoneColorController> slots;

    public JumbledWordsTests()
    {
        stage.ExpectState("GamePlay");
        var sentence = stage.Game.GetInChildren<SentenceController>()!;
        tiles = sentence.ListWordColor;
        slots = sentence.ListWordNoneColor;
    }

    bool HandIsShown => stage.Game.GetInChildren<GuidingController>() is not null;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Ten_words_have_room_and_only_a_key_word_that_is_written_alike_gets_its_picture()
    {
        var cloths = tiles.ConvertAll(tile => tile.Owner.Find("Cloth")!);
        foreach (var things in (IEnumerable<SceneObject>[])[cloths, slots.Select(slot => slot.Owner)])
        {
            var boxes = things.Select(thing => thing.WorldBounds).ToList();
            Assert.All(boxes, box => Assert.Single(boxes, box.Overlaps));
            Assert.All(boxes, box => Assert.True(Screen.WorldRect.Contains(box.Min) && Screen.WorldRect.Contains(box.Max)));
        }

        for (var word = 0; word < 10; word++) Drop(word, word);

        stage.ExpectEnd(completed: true);
        Assert.Equal(["cat"], tiles.Where(tile => tile.Owner.Find("Word")!.Scale.X < 1).Select(tile => tile.GetTextWord()));
    }

    [Fact]
    public void A_repeated_word_fits_either_free_slot_but_not_a_filled_one_nor_that_of_its_capital()
    {
        Drop(3, 6);
        Drop(6, 6);
        Drop(6, 0);
        Assert.Equal([3], tiles.Index().Where(tile => tile.Item.IsMatch).Select(tile => tile.Index));

        Drop(6, 3);
        Assert.True(tiles[6].IsMatch);
    }

    [Fact]
    public void A_word_that_is_let_go_in_a_corner_of_its_own_slot_stays_there()
    {
        var corner = slots[0].Owner.WorldBounds.PointAt(new(0.03f));
        stage.Drag(stage.PointOf(tiles[0].Owner), Screen.FromWorld(corner));
        stage.Advance(1.8);
        Assert.True(tiles[0].IsMatch);
    }

    [Fact]
    public void The_third_wrong_drop_brings_the_hand_and_a_miss_does_not_count()
    {
        Drop(0, 1);
        Drop(0, 1);
        stage.Drag(tiles[0].Owner, stage.Shown("Pip"));
        stage.Advance(1);
        Assert.False(HandIsShown);

        Drop(0, 1);
        Assert.True(HandIsShown);
    }

    [Fact]
    public void A_tile_that_is_caught_on_its_way_home_stays_where_it_is_then_placed()
    {
        stage.Tap(tiles[0].Owner);
        stage.Drag(tiles[0].Owner, slots[0].Owner, seconds: 0.1);
        stage.Advance(2);

        Assert.True(Vector2.Distance(slots[0].Owner.Position, tiles[0].Owner.Position) < 0.001f);
        Assert.Equal(Vector2.One, tiles[0].Owner.Scale);
    }

    [Fact]
    public void After_seven_idle_seconds_the_loose_tiles_pulse_until_one_is_taken()
    {
        Drop(0, 0);
        stage.Advance(4.5);
        Assert.DoesNotContain(tiles, tile => tile.IsScale);
        stage.Advance(1);
        Assert.Equal(tiles[1..], tiles.Where(tile => tile.IsScale));

        stage.Press(tiles[1].Owner);
        Assert.DoesNotContain(tiles, tile => tile.IsScale);
    }

    void Drop(int tile, int slot)
    {
        stage.Drag(tiles[tile].Owner, slots[slot].Owner);
        stage.Advance(1.8);
    }
}
