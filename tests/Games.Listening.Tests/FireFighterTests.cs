using Pivran.Game.FireFighter;
using PivranBase.Guiding;

namespace Pivran.Games.Tests;

public sealed class FireFighterTests
{
    [Fact]
    public void A_fire_keeps_what_it_has_lost_so_that_short_presses_put_it_out_too()
    {
        using var stage = Play();
        var fire = stage.Shown("Fire1").Require<FireCtrl>();
        var presses = 0;
        for (; presses < 20 && !fire.IsClear; presses++)
        {
            stage.Press(stage.PointOf(fire.Owner));
            stage.Advance(0.1);
            stage.Release();
            stage.Advance(0.5);
        }

        Assert.InRange(presses, 5, 10);
        Assert.Equal("cat", stage.Shown("Txt").Require<Text>().Value);
    }

    [Fact]
    public void Every_fire_says_the_word_and_a_finger_that_stays_down_does_not_spray_the_next_house()
    {
        using var stage = Play();
        var fires = stage.Game.GetAllInChildren<FireCtrl>();
        stage.Press(stage.PointOf(fires[0].Owner));
        foreach (var fire in fires)
        {
            stage.Move(stage.PointOf(fire.Owner));
            stage.Until(() => fire.IsClear);
        }

        stage.Until(() => !fires[0].IsClear);
        stage.Advance(6);

        Assert.Equal(fires.Count, stage.Sounds.Count(sound => Path.GetFileName(sound) == "cat"));
        Assert.DoesNotContain(fires, fire => fire.IsClear);
        Assert.Empty(stage.Endings);
    }

    [Fact]
    public void A_short_press_never_starts_the_running_water_and_the_hand_comes_seven_seconds_later()
    {
        using var stage = Play();
        stage.Advance(5);
        stage.Tap("House");
        stage.Advance(6.7);
        Assert.Null(stage.Game.GetInChildren<GuidingController>());
        Assert.Equal(["spray-start", "spray-end"], stage.Sounds.TakeLast(2).Select(Path.GetFileName));

        stage.Advance(0.5);

        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 1)]
    public void A_thumb_that_holds_the_tablet_does_not_stop_the_water(params int[] landing)
    {
        const int Thumb = 1, Finger = 2;

        using var stage = Play();
        var fire = stage.Shown("Fire2").Require<FireCtrl>();
        foreach (var each in landing) stage.Press(each == Thumb ? new Vector2(30, 900) : stage.PointOf("Fire1"), each);
        stage.Move(stage.PointOf(fire.Owner), seconds: 0.5, Finger);
        stage.Move(new Vector2(33, 902), finger: Thumb); // it trembles
        stage.Until(() => fire.IsClear);
    }

    [Fact]
    public void The_hand_comes_also_while_a_thumb_sprays_the_street_and_not_while_a_fire_gets_smaller()
    {
        using var stage = Play();
        stage.Press(new Vector2(30, 100), finger: 1);
        stage.Advance(6.5);
        stage.Press("Fire1", finger: 2);
        stage.Advance(0.8);
        Assert.Null(stage.Game.GetInChildren<GuidingController>());

        stage.Release(finger: 2);
        stage.Press(new Vector2(30, 100), finger: 3);
        stage.Advance(7.5);
        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());
    }

    static Stage Play()
    {
        var stage = Stage.Play(
            "FireFighter", """{"data":[{"question_data":["@animals/cat"]},{"question_data":["@animals/dog"]}]}""");
        stage.Until(() => stage.Game.GetInChildren<HouseCtrl>()!.IsCanDrag);
        return stage;
    }
}
