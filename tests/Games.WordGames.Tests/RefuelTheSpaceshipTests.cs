using Pivran.XQ5.BEPS01Re_FuelingSpacecraft;

namespace Pivran.Games.Tests;

public sealed class RefuelTheSpaceshipTests
{
    const string Game = "RefuelTheSpaceship";

    // "Look, the big rocket and the small rocket fly to the moon!"
    const string TwelveWords = "two-rockets";

    [Theory]
    [InlineData("rocket-flies-up", 1)]
    [InlineData("mouse-under-the-hat", 2)]
    [InlineData(TwelveWords, 4)]
    public void A_longer_sentence_loses_more_tubes_but_never_a_word_twice(string sentence, int lifted)
    {
        using var stage = Play(sentence);

        Assert.Equal(lifted, Adrift(stage).Count);
        Assert.Distinct(Adrift(stage).Select(tube => tube.TubeData.text));
    }

    [Fact]
    public void The_and_the_never_float_off_together()
    {
        using var stage = Play("cat-in-the-box");

        for (var time = 0; time < 200; time++)
            Assert.Distinct(
                FuelLine.RandomSelectItems(Line(stage).TubeItems, 2).Select(tube => tube.TubeData.text),
                StringComparer.OrdinalIgnoreCase);
    }

    [Fact]
    public void Swiping_brings_every_gap_of_a_long_sentence_within_reach()
    {
        using var stage = Play(TwelveWords);
        var line = Line(stage).Owner;
        Assert.True(line.WorldBounds.Right > Screen.WorldRect.Right);
        Assert.False(stage.Game.Find("MoreLeft")!.ActiveInHierarchy);
        stage.Until(() => stage.Game.Find("MoreRight")!.ActiveInHierarchy, seconds: 1);

        foreach (var tube in Adrift(stage))
        {
            while (tube.Gap.Owner.WorldBounds.Right > Screen.WorldRect.Right)
                stage.Drag(Screen.Size * new Vector2(0.7f, 0.05f), Screen.Size * new Vector2(0.4f, 0.05f));
            Drop(stage, tube, tube.Gap);
        }

        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void A_long_sentence_after_a_short_one_lies_where_swiping_reaches_all_of_it()
    {
        using var stage = Play("book-on-the-sofa", TwelveWords);
        foreach (var tube in Adrift(stage)) Drop(stage, tube, tube.Gap);
        stage.Until(() => Line(stage).IsScrollable);

        var (line, words) = (Line(stage).Owner.WorldBounds, Line(stage).TubeItems);
        Assert.Equal(line.Left, words[0].Owner.WorldBounds.Left, 0.01);
        Assert.Equal(line.Right, words[^1].Owner.WorldBounds.Right, 0.01);
    }

    [Fact]
    public void The_hint_slides_a_hidden_gap_into_view_and_the_finished_sentence_stays_on_the_screen()
    {
        using var stage = Play(TwelveWords);
        var hand = stage.Shown("Hand").Require<PictureHand>();
        Assert.Contains(Adrift(stage), tube => !IsInView(tube.Gap.Owner));

        foreach (var tube in Adrift(stage))
        {
            stage.Until(() => hand.IsShown);
            Assert.True(IsInView(tube.Gap.Owner));
            Drop(stage, tube, tube.Gap);
        }

        stage.Advance(6);
        Assert.All(Line(stage).TubeItems, tube => Assert.True(IsInView(tube.Text.Owner)));

        static bool IsInView(SceneObject thing) =>
            thing.WorldBounds.Left >= Screen.WorldRect.Left && thing.WorldBounds.Right <= Screen.WorldRect.Right;
    }

    [Fact]
    public void The_hint_that_was_due_during_a_swipe_comes_after_it()
    {
        using var stage = Play(TwelveWords);
        stage.Press(Screen.Size * new Vector2(0.7f, 0.05f));
        stage.Move(Screen.Size * new Vector2(0.5f, 0.05f), 0.2);
        stage.Advance(15);
        Assert.False(stage.Shown("Hand").Require<PictureHand>().IsShown);

        stage.Release();
        stage.Until(() => stage.Shown("Hand").Require<PictureHand>().IsShown, seconds: 3);
    }

    [Fact]
    public void The_hint_leaves_the_word_clear_until_it_carries_it_off()
    {
        using var stage = Play("rocket-flies-up");
        stage.Until(() => stage.Game.Find("Ghost") is not null);
        var ghost = stage.Shown("Ghost");
        var start = ghost.Position;

        stage.Until(() => ghost.Require<CanvasGroup>().Alpha > 0);
        stage.Advance(0.1);

        Assert.NotEqual(start, ghost.Position);
    }

    [Fact]
    public void A_tube_can_be_dragged_while_it_still_says_its_word()
    {
        using var stage = Play("mouse-under-the-hat");
        var tube = Adrift(stage)[0];

        stage.Tap(tube.Owner);
        stage.Tap(tube.Owner);
        stage.Drag(tube.Owner, tube.Gap.Owner);

        Assert.False(tube.IsDragObject);
        Assert.Single(stage.Sounds, "tap");
    }

    [Fact]
    public void A_tube_that_is_let_go_just_above_its_gap_slides_in()
    {
        using var stage = Play("rocket-flies-up");
        var tube = Adrift(stage)[0];
        var gap = tube.Gap.Owner.WorldBounds;

        stage.Drag(stage.PointOf(tube.Owner), Screen.FromWorld(new(gap.Left + gap.Width / 4, gap.Top + 0.4f * gap.Height)));
        stage.Until(() => !tube.IsJudged);
        Assert.False(tube.IsDragObject);
    }

    [Fact]
    public void A_tube_in_the_gap_of_another_word_floats_back()
    {
        using var stage = Play("mouse-under-the-hat");
        var (tube, other) = (Adrift(stage)[0], Adrift(stage)[1]);

        Drop(stage, tube, other.Gap);

        Assert.Contains("wrong", stage.Sounds);
        Assert.Equal(0, Vector2.Distance(tube.Home, tube.Owner.Position), 0.01);
        Assert.True(tube is { IsDragObject: true, IsOpen: true });
    }

    [Fact]
    public void Of_four_sentences_three_are_played_and_three_cats_fly_home()
    {
        using var stage = Play("rocket-flies-up", "happy-today", "water-comes-up", "cat-in-the-box");

        for (var turn = 0; turn < 3; turn++)
        {
            stage.ExpectState("PlayGame");
            Assert.Equal(turn > 0, stage.CanTap("Windows"));
            foreach (var tube in Adrift(stage)) Drop(stage, tube, tube.Gap);
        }

        stage.ExpectEnd(completed: true);
        Assert.Equal("cats3", stage.Shown("Hull").Require<SkeletonGraphic>().GetCurrentSkinName());
    }

    static Stage Play(params string[] sentences)
    {
        var entries = sentences.Select(name => $$"""{"audio_nature":"@games/refuel-the-spaceship/{{name}}"}""");
        var stage = Stage.Play(Game, $$"""{"data":[{{string.Join(',', entries)}}]}""");
        stage.ExpectState("PlayGame");
        return stage;
    }

    static FuelLine Line(Stage stage) => stage.Game.GetInChildren<FuelLine>()!;

    static List<BEPS01RFSTubeItem> Adrift(Stage stage) => Line(stage).TubeItems.FindAll(tube => tube.IsDragObject);

    static void Drop(Stage stage, BEPS01RFSTubeItem tube, BEPS01RFSDashBoxItem gap)
    {
        stage.Drag(tube.Owner, gap.Owner);
        stage.Until(() => !tube.IsJudged);
    }
}
