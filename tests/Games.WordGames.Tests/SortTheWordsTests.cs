using Pivran.Tools;
using Pivran.XQ5.BESTW01SortTheWords;

namespace Pivran.Games.Tests;

public sealed class SortTheWordsTests
{
    const string Game = "SortTheWords";
    const double SlotWidth = 3.8;

    [Fact]
    public void A_card_on_the_wrong_box_rides_on_and_only_its_own_box_takes_it()
    {
        using var stage = Stage.Play(Game, Config("""{"question":"Fruit","answer_rights":["@food/apple"]}""",
            """{"question":"Pets","answer_rights":["@animals/cat"]}"""));
        var cat = Reachable(stage, card => card.DataCardItem.Text == "cat");

        stage.Drag(cat.Owner, stage.Shown("Box1"));
        stage.ExpectState("PlayGame");
        Assert.Contains("wrong", stage.Sounds);
        Assert.Equal(stage.Shown("Center").Position.Y, cat.Owner.Position.Y, 0.01);
        var fromOther = cat.Owner.Position.X - Cards(stage).Find(card => card != cat)!.Owner.Position.X;
        Assert.Equal(0, Math.IEEERemainder(fromOther, SlotWidth), 0.05);

        stage.Drag(cat.Owner, stage.Shown("Box2"));
        stage.Until(() => stage.Sounds.Contains("right"));
        stage.Drag(Reachable(stage, card => card != cat).Owner, stage.Shown("Box1"));
        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void A_word_of_two_kinds_belongs_in_either_box()
    {
        using var stage = new Stage();
        stage.StartGame(Game, GameSample.Model(Config("""{"question":"Fruit","answer_rights":["@food/apple"]}""",
            """{"question":"Red","answer_rights":["@food/tomato"]}""")).Renamed("tomato", "Apple"));

        foreach (var (kind, otherBox) in ((string, string)[])[("Fruit", "Box2"), ("Red", "Box1")])
            stage.Drag(Reachable(stage, card => card.DataCardItem.TypeBox == kind).Owner, stage.Shown(otherBox));

        stage.ExpectEnd(completed: true);
        Assert.DoesNotContain("wrong", stage.Sounds);
    }

    [Fact]
    public void A_seventh_card_comes_round_only_after_the_first_of_its_slot_is_sorted()
    {
        using var stage = Stage.Play(Game);
        stage.ExpectState("PlayGame");
        stage.Advance(40);
        Assert.Equal(6, Cards(stage).Count);

        Sort(stage, "CardItem0");
        stage.Until(() => Cards(stage).Count == 7);

        Assert.True(stage.Shown("CardItem6").WorldBounds.Left > Screen.WorldRect.Right);
    }

    [Theory]
    [InlineData("@games/sort-the-words/fruit-or-animal", "Fruit", "Animals")]
    [InlineData("@animals/dog", null, null)]
    public void Each_box_says_hello_when_it_is_named_or_else_after_a_fixed_time(string instruction, string? first, string? second)
    {
        using var stage = Stage.Play(Game, GameSample.ConfigOf(Game)!.Replace("@games/sort-the-words/fruit-or-animal", instruction));
        stage.ExpectState("IntroGame");
        AudioClip? clip = null;
        Mixer.Played += played => clip = played;
        stage.Until(() => clip is not null);
        var began = Clock.Time;

        foreach (var (box, word, otherwise) in ((string, string?, double)[])[("Box1", first, 2.5), ("Box2", second, 4.5)])
        {
            stage.Until(() => stage.Shown(box).GetInChildren<SkeletonGraphic>()!.CurrentAnimation == "hello");
            var expected = word is null ? otherwise : clip!.Speech!.Words.First(spoken => spoken.Word == word).Start / 1000.0;
            Assert.Equal(expected, Clock.Time - began, tolerance: 0.05);
        }
    }

    [Fact]
    public void The_belt_waits_while_a_finger_rests_on_a_card()
    {
        using var stage = Stage.Play(Game);
        var card = Reachable(stage, _ => true).Owner;
        var place = card.Position.X;

        stage.Press(card);
        stage.Advance(2);
        Assert.Equal(place, card.Position.X, 0.1);

        stage.Release();
        stage.Advance(1);
        Assert.True(card.Position.X < place - 1);
    }

    [Fact]
    public void Once_the_belt_is_empty_the_next_card_comes_in_at_once()
    {
        using var stage = Stage.Play(Game);
        stage.ExpectState("PlayGame");

        foreach (var slot in new[] { 1, 2, 3, 4, 5, 0 }) Sort(stage, $"CardItem{slot}");
        stage.Advance(0.5);

        Assert.Contains("CardItem6", Cards(stage).Select(card => card.Owner.Name));
    }

    [Fact]
    public void The_hint_holds_the_belt_until_it_is_skipped()
    {
        using var stage = Stage.Play(Game);
        stage.Until(() => stage.CanTap("Skip"));
        var card = stage.Shown("CardItem0");
        var place = card.Position;
        stage.Advance(0.5);
        Assert.Equal(place, card.Position);

        stage.Tap("Skip");
        stage.Advance(0.5);

        Assert.NotEqual(place, card.Position);
        Assert.Empty(stage.Shown("Copies").Children);
    }

    [Fact]
    public void The_hint_comes_again_after_a_card_was_only_tapped()
    {
        using var stage = Stage.Play(Game);
        stage.Tap(Reachable(stage, _ => true).Owner);

        stage.Until(() => stage.CanTap("Skip"), seconds: 20);
    }

    [Theory]
    [InlineData("""{"question":"Fruit","answer_rights":[]}""", 1)]
    [InlineData("""{"question":"Fruit","answer_rights":["@food/apple"]}""", 3)]
    public void An_empty_kind_or_one_without_a_box_closes_the_game(string kind, int times)
    {
        using var stage = Stage.Play(Game, Config([.. Enumerable.Repeat(kind, times)]));

        stage.ExpectEnd(completed: false);
    }

    [Theory]
    [InlineData("box 3 lever 7 take 9", "box 1 lever 0 take 9")]
    [InlineData("box 37", "box 37")]
    public void Only_a_name_with_two_numbers_is_rewritten(string name, string expected) =>
        Assert.Equal(expected, BESTW01HandleData.ReplaceTwoNumbers(name, 1, 0));

    static string Config(params string[] kinds) =>
        $$$"""{"data":[{{{string.Join(',', kinds)}}}],"option":{"audio_intro":"@animals/dog"}}""";

    static List<BESTW01CardItem> Cards(Stage stage) => stage.Game.GetAllInChildren<BESTW01CardItem>();

    static void Sort(Stage stage, string name)
    {
        var card = Reachable(stage, card => card.Owner.Name == name);
        stage.Drag(card.Owner, stage.Shown(card.DataCardItem.TypeBox == "Fruit" ? "Box1" : "Box2"));
    }

    static BESTW01CardItem Reachable(Stage stage, Predicate<BESTW01CardItem> isWanted)
    {
        stage.Until(() => Cards(stage).Find(isWanted) is { IsOpen: true, Owner.Position.X: > -7 and < 7 });
        return Cards(stage).Find(isWanted)!;
    }
}
