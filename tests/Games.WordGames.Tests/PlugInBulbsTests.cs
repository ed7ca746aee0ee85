using Pivran.Tools;
using Pivran.XQ5.BERV09PlugInBulds;

namespace Pivran.Games.Tests;

public sealed class PlugInBulbsTests
{
    const string Game = "PlugInBulbs";

    [Fact]
    public void The_third_failed_drop_brings_the_hand_at_once_and_only_a_wrong_socket_sounds_wrong()
    {
        using var stage = Stage.Play(Game);
        stage.ExpectState("PlayGame");
        var plug = Plugs(stage)[0];
        var rest = plug.Owner.Position;

        foreach (var onto in new[] { stage.Shown("Pip"), stage.Shown("Ellise"), Outlet(stage, plug, fits: false) })
        {
            Assert.False(stage.Shown("Hand").Require<PictureHand>().IsShown);
            Pull(stage, plug, onto);
            stage.Until(() => plug.IsOpen);
            stage.Advance(0.3);
        }

        Assert.True(stage.Shown("Hand").Require<PictureHand>().IsShown);
        Assert.Single(stage.Sounds, "wrong");
        Assert.True(Vector2.Distance(rest, plug.Owner.Position) < 0.05f);
    }

    [Fact]
    public void The_hand_comes_again_after_a_plug_was_only_tapped()
    {
        using var stage = Stage.Play(Game);
        stage.ExpectState("PlayGame");
        stage.Tap(Plugs(stage)[0].Owner);

        stage.Until(() => stage.Shown("Hand").Require<PictureHand>().IsShown, seconds: 20);
    }

    [Fact]
    public void A_tap_on_a_card_does_not_stop_the_change_to_a_smaller_turn()
    {
        using var stage = Stage.Play(Game);
        stage.ExpectState("PlayGame");
        foreach (var plug in Plugs(stage)) Pull(stage, plug, Outlet(stage, plug, fits: true));
        stage.ExpectState("NextTurnGame");

        stage.Tap(stage.PointOf("BlueCard"));
        stage.ExpectState("IntroGame");
        stage.ExpectState("PlayGame");

        Assert.Equal(2, Plugs(stage).Count);
        foreach (var plug in Plugs(stage)) Pull(stage, plug, Outlet(stage, plug, fits: true));
        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void A_plug_that_a_smaller_turn_left_out_comes_back_closed()
    {
        const string Cat = """{"id_answer":1,"data1":["@cat"],"data2":["@cat"]}""";
        const string Dog = """{"id_answer":2,"data1":["@dog"],"data2":["@dog"]}""";
        var turns = new[] { $"{Cat},{Dog}", Cat, $"{Cat},{Dog}" }.Select(items => $$"""{"type":7,"items":[{{items}}]}""");
        using var stage = Stage.Play(Game, $$"""{"question":"@cat","data":[{{string.Join(',', turns)}}]}""");
        for (var turn = 0; turn < 2; turn++)
        {
            stage.ExpectState("PlayGame");
            foreach (var plug in Plugs(stage)) Pull(stage, plug, Outlet(stage, plug, fits: true));
            stage.ExpectState("NextTurnGame");
        }

        stage.Until(() => Plugs(stage).Count == 2);
        Assert.DoesNotContain(Plugs(stage), plug => plug.IsOpen);
    }

    [Fact]
    public void Of_two_cards_with_the_same_word_each_fits_the_socket_of_the_other()
    {
        using var stage = new Stage();
        stage.StartGame(Game, GameSample.Model("""
            {"question":"@cat","data":[{"type":7,"items":[{"id_answer":1,"data1":["@cat"],"data2":["@food/milk"]},
                                                          {"id_answer":2,"data1":["@dog"],"data2":["@food/apple"]}]}]}
            """).Renamed("dog", "Cat"));
        stage.ExpectState("PlayGame");
        var sockets = stage.Game.GetAllInChildren<BERV09PIBPowerOutlet>();

        foreach (var (plug, socket) in Plugs(stage).Zip(sockets.AsEnumerable().Reverse())) Pull(stage, plug, socket.Owner);

        stage.ExpectEnd(completed: true);
        Assert.DoesNotContain("wrong", stage.Sounds);
    }

    [Theory]
    [InlineData(10, "cat+picture", "dog+picture")]
    [InlineData(11, "cat", "picture")]
    [InlineData(12, "picture", "dog")]
    [InlineData(7, "cat", "dog")]
    public void The_type_decides_what_card_and_box_show(int type, string card, string box)
    {
        using var stage = Stage.Play(Game,
            $$"""{"question":"@cat","data":[{"type":{{type}},"items":[{"id_answer":1,"data1":["@cat"],"data2":["@dog"]}]}]}""");
        stage.ExpectState("PlayGame");

        Assert.Equal([card, box], stage.Game.GetAllInChildren<WordFace>().Select(face => Showing(face.Owner)).Reverse());

        static string Showing(SceneObject face) => string.Join('+', face.GetAllInChildren<Text>().Select(text => text.Value)
            .Concat(face.GetAllInChildren<Image>().Select(_ => "picture")));
    }

    [Theory]
    [InlineData(0.1f, Rope.minSegments)]
    [InlineData(2.9f, 10)]
    [InlineData(80, Rope.maxSegments)]
    public void A_rope_is_as_long_as_the_way_to_the_finger(float way, int points)
    {
        var rope = new Rope(Vector2.Zero);

        rope.AdjustRopeLength(new(way, 0));
        rope.Simulate(new(way, 0), swingsFreely: false, isPlugged: false);

        Assert.Equal(points, rope.Count);
        Assert.True(rope.GetStableRopeEndPosition().X > 0);
    }

    static List<BERV09PIBPowerPlug> Plugs(Stage stage) => stage.Game.GetAllInChildren<BERV09PIBPowerPlug>();

    static SceneObject Outlet(Stage stage, BERV09PIBPowerPlug plug, bool fits) =>
        stage.Game.GetAllInChildren<BERV09PIBPowerOutlet>().First(outlet => outlet.Index == plug.Index == fits).Owner;

    static void Pull(Stage stage, BERV09PIBPowerPlug plug, SceneObject onto)
    {
        stage.Press(plug.Owner);
        stage.Move(stage.PointOf(onto), 0.4);
        stage.Advance(0.2);
        stage.Release();
    }
}
