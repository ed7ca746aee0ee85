using Pivran.Game.ShadowMatching;
using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Games.Tests;

public sealed class ShadowMatchingTests
{
    [Fact]
    public void Of_six_words_the_same_four_stand_in_both_rows_and_the_last_word_is_heard_to_its_end()
    {
        using var stage = Play("cat dog pig cow hen duck");
        Assert.Equal(4, Items(stage).Count);

        foreach (var item in Items(stage)) stage.Drag(item.Owner, Shadows(stage).Single(shadow => shadow.ID == item.ID).Owner);

        Assert.Equal("GamePlay", stage.StateName);
        stage.ExpectEnd(completed: true);
    }

    [Theory]
    [InlineData(0.29f, false)]
    [InlineData(0.31f, true)]
    public void A_picture_must_cover_more_than_three_tenths_of_its_shadow(float share, bool isMatch)
    {
        using var stage = Play("cat");
        var box = Shadows(stage)[0].DropBounds;

        stage.Drag(stage.PointOf(Items(stage)[0].Owner), Screen.FromWorld(box.Center - new Vector2(0, box.Height * (1 - share))));

        Assert.Equal(isMatch, Items(stage)[0].IsMatch);
    }

    [Fact]
    public void Wrong_drops_alternate_their_sounds_and_the_third_brings_the_hand()
    {
        using var stage = Play("cat dog");
        var item = Items(stage)[0];
        for (var drop = 0; drop < 3; drop++)
        {
            Assert.Null(stage.Game.GetInChildren<GuidingController>());
            stage.Drag(item.Owner, Shadows(stage).Single(shadow => shadow.ID != item.ID).Owner);
            stage.Advance(0.8);
        }

        Assert.Equal(["wrong", "wrong-again", "wrong"], stage.Sounds.Select(Path.GetFileName).Where(name => name![0] == 'w'));
        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());
    }

    [Fact]
    public void A_second_picture_of_one_word_is_not_lost_on_the_covered_shadow()
    {
        using var stage = Play("cat cat");
        var items = Items(stage);
        foreach (var item in items) stage.Drag(item.Owner, Shadows(stage)[0].Owner);
        stage.Advance(0.5);

        stage.Drag(items[1].Owner, Shadows(stage)[1].Owner);

        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void The_last_firework_of_a_turn_stays_over_its_shadow_when_the_pictures_go_back()
    {
        using var stage = Stage.Play("ShadowMatching", """
            {"data":[{"question_data":["@animals/cat"]},{"question_data":["@animals/dog"]}]}
            """);
        stage.ExpectState("GamePlay");

        stage.Drag(Items(stage)[0].Owner, Shadows(stage)[0].Owner);
        var firework = stage.Game.GetInChildren<FireworkController>()!;
        var place = firework.Owner.Position;
        stage.ExpectState("Init");

        Assert.Equal(place, firework.Owner.Position);
    }

    static Stage Play(string animals)
    {
        var words = string.Join(',', animals.Split(' ').Select(animal => $"\"@animals/{animal}\""));
        var stage = Stage.Play("ShadowMatching", $$"""{"data":[{"question_data":[{{words}}]}]}""");
        stage.ExpectState("GamePlay");
        return stage;
    }

    static List<ItemController> Items(Stage stage) => stage.Game.GetAllInChildren<ItemController>();

    static List<ShadowController> Shadows(Stage stage) => stage.Game.GetAllInChildren<ShadowController>();
}
