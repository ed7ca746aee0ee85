using Pivran.Game.DivozUdiVovedi;
using Pivran.Model.Game.Play;
using PivranBase.Guiding;

namespace Pivran.Games.Tests;

public sealed class TraceTheLetterTests
{
    [Fact]
    public void Every_letter_and_number_can_be_traced_along_its_outline_by_an_unsteady_finger()
    {
        string[] texts =
        [
            .. "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ".Select(letter => $"{letter}"),
            .. Enumerable.Range(0, 11).Select(number => $"{number}"),
        ];
        using var stage = new Stage { FrameLength = 0.1 };
        var model = new GameModel(
            $$"""{"data":[{"letter":[{{string.Join(',', Enumerable.Range(1, texts.Length))}}],"word":[]}]}""",
            texts.Index().ToDictionary(each => each.Index + 1, each => WordOf(each.Item)));
        stage.StartGame("DivozUdiVovedi", model);
        var tremble = new Random(1);

        foreach (var text in texts)
        {
            stage.ExpectState("GamePlay");
            var turn = stage.Game.Require<InitDataController>().Turn;
            Assert.Equal(text, turn.TextChar);
            foreach (var stroke in turn.Letter.Strokes)
            {
                var start = AwaitPen(stage).Owner.Position;
                stage.Press(Screen.FromWorld(start));
                foreach (var point in stroke.Outline.Skip(1))
                {
                    var slip = new Vector2(tremble.NextSingle() - 0.5f, tremble.NextSingle() - 0.5f) * 0.4f;
                    stage.Move(Screen.FromWorld(start + (point - stroke.Outline[0]) / 100 + slip));
                }

                stage.Release();
            }

            Assert.True(stage.StateName == "GamePlay2", $"{text} was not finished");
        }

        stage.ExpectEnd(completed: true);
    }

    [Theory]
    [InlineData(0.9f, 0, true)]
    [InlineData(1.1f, 0, false)]
    [InlineData(0, 1.1f, false)]
    [InlineData(0.5f, -3, true)]
    public void Straying_a_whole_unit_from_the_stroke_begins_it_again(float x, float y, bool goesOn)
    {
        using var stage = Play("l");
        var pen = AwaitPen(stage);
        var start = pen.Owner.Position;

        stage.Drag(Screen.FromWorld(start), Screen.FromWorld(start + new Vector2(x, y)));
        AwaitPen(stage);

        Assert.Equal(goesOn, Markers(stage)[0].IsMatch);
        Assert.Equal(goesOn ? 1 : 0, pen.GetCountLine());
    }

    [Fact]
    public void Dots_that_lie_under_the_rim_of_the_crayon_are_reached()
    {
        using var stage = Play("l");
        var beside = new Vector2(0.7f, 0);
        var start = AwaitPen(stage).Owner.Position;

        stage.Press(Screen.FromWorld(start + beside));
        stage.Move(Screen.FromWorld(Markers(stage)[^1].Position + beside), seconds: 1);
        stage.Release();

        Assert.Equal("GamePlay2", stage.StateName);
    }

    [Fact]
    public void Overshooting_a_sharp_corner_a_little_does_not_spoil_the_stroke()
    {
        using var stage = Play("v");
        var pen = AwaitPen(stage);
        var tip = Markers(stage).MinBy(marker => marker.Position.Y)!.Position;

        stage.Press(pen.Owner);
        stage.Move(Screen.FromWorld(tip + new Vector2(0.2f, -0.4f)), seconds: 0.5);
        stage.Move(Screen.FromWorld(Markers(stage)[^1].Position), seconds: 0.5);
        stage.Release();

        Assert.Equal("GamePlay2", stage.StateName);
    }

    [Fact]
    public void A_lifted_finger_goes_on_with_the_same_line_and_a_slip_keeps_the_finished_strokes()
    {
        using var stage = Play("t");
        var pen = AwaitPen(stage);

        stage.Drag(pen.Owner, Markers(stage)[2].Owner);
        stage.Drag(pen.Owner, Markers(stage)[^1].Owner);
        stage.Drag(stage.PointOf(AwaitPen(stage).Owner), Vector2.Zero);

        Assert.Equal(1, AwaitPen(stage).GetCountLine());
        Assert.DoesNotContain(Markers(stage), marker => marker.IsMatch);
    }

    [Fact]
    public void The_hint_opens_the_turn_ends_at_a_touch_and_returns_after_seven_seconds()
    {
        using var stage = Play("l");
        var pen = AwaitPen(stage);
        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());

        stage.Tap(pen.Owner);
        stage.Advance(6.8);
        Assert.Null(stage.Game.GetInChildren<GuidingController>());

        stage.Advance(0.4);
        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());
    }

    [Fact]
    public void A_child_who_only_taps_the_drawing_hand_sees_the_hint()
    {
        using var stage = Play("l");
        var pen = AwaitPen(stage);
        for (var tap = 0; tap < 3; tap++)
        {
            stage.Tap(pen.Owner);
            stage.Advance(2.4);
        }

        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());
    }

    [Fact]
    public void A_letter_takes_the_first_word_that_has_it_and_is_left_out_if_none_does()
    {
        using var stage = Stage.Play(
            "DivozUdiVovedi", """{"data":[{"letter":["@letters/z","@letters/o"],"word":["@animals/cat","@animals/dog"]}]}""");
        stage.ExpectState("GamePlay");

        Assert.Equal(1, stage.Game.Require<Adapter>().GetMaxTurn());
        Assert.Matches("^d<color=#[0-9A-F]{6}>o</color>g$", stage.Game.Find("Word")!.Require<Text>().Value);
    }

    static GameWord WordOf(string text) =>
        new(0, 0, text, [], [new GameAudio(0, Stage.Clip(text, 0.1f), 100, null, "65", 0, 0)], [], default);

    static Stage Play(string letter) =>
        Stage.Play("DivozUdiVovedi", $$"""{"data":[{"letter":["@letters/{{letter}}"],"word":[]}]}""");

    static ItemHandController AwaitPen(Stage stage)
    {
        stage.Until(() => stage.Game.GetInChildren<ItemHandController>() is { IsOpen: true });
        return stage.Game.GetInChildren<ItemHandController>()!;
    }

    static List<ItemPointController> Markers(Stage stage) => stage.Game.GetInChildren<ListPartController>()!.Markers;
}
