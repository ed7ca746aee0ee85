using Pivran.Game.ZaradorIvovez;
using PivranBase.Guiding;

namespace Pivran.Games.Tests;

public sealed class PenguinPatrolTests
{
    [Fact]
    public void Four_follow_and_a_fifth_runs_to_the_farthest_free_spot()
    {
        using var stage = Play();
        Gather(stage, "Spot5", "Spot6", "Spot7", "Spot1");
        Assert.Equal(4, Monster(stage).FollowerCount);

        var fifth = Spot(stage, "Spot3").Penguin;
        Gather(stage, "Spot3");
        stage.Advance(1);
        Assert.Equal(4, Monster(stage).FollowerCount);
        Assert.Same(fifth, Spot(stage, "Spot7").Penguin);
    }

    [Theory]
    [InlineData(true, "Correct", 9)]
    [InlineData(false, "False", 10)]
    public void Only_the_right_house_takes_a_follower_in(bool isRight, string state, int leftInField)
    {
        using var stage = Play();
        var door = stage.Game.GetAllInChildren<HomeController>().First(house => house.IsCorrect == isRight).GetPointDoor();
        Gather(stage, "Spot3");
        WalkTo(stage, new(-4.1f, 0));
        WalkTo(stage, door with { Y = 0 });
        stage.Tap(Screen.FromWorld(door));
        stage.ExpectState(state);
        stage.ExpectState("GamePlay");

        var field = stage.Game.GetInChildren<ListZaradorIvovezController>()!;
        Assert.Equal(0, Monster(stage).FollowerCount);
        Assert.Equal(leftInField, field.CheckCountCurrentPenguinActive());
        Assert.Equal(leftInField, field.ListPointMove.Count(spot => spot.Penguin is not null));
    }

    /// <summary>From the middle, and from the doors, where he stands after each trip.</summary>
    [Theory]
    [InlineData(0, -2.3f)]
    [InlineData(-5.5f, 0.4f)]
    [InlineData(5.5f, 0.4f)]
    public void A_penguin_comes_along_wherever_it_is_touched(float x, float y)
    {
        using var stage = Play();
        var spots = stage.Game.GetInChildren<ListZaradorIvovezController>()!.ListPointMove;
        foreach (var (spot, penguin) in spots.ConvertAll(spot => (spot, spot.Penguin!)))
        {
            foreach (var part in (float[])[-0.4f, 0, 0.5f, 0.9f])
            {
                spots.ForEach(other => other.Free());
                spot.Seat(penguin);
                Monster(stage).Owner.Position = new(x, y);
                stage.Tap(Screen.FromWorld(spot.Owner.Position + new Vector2(0, part)));
                stage.Until(() => Monster(stage).FollowerCount == 1, 6);
                Monster(stage).ReleaseFollowers();
            }
        }
    }

    [Fact]
    public void A_finger_that_leads_him_on_passes_the_middle_house()
    {
        using var stage = Play();
        var houses = stage.Game.GetAllInChildren<HomeController>();
        var left = houses.MinBy(house => house.Owner.Position.X)!;
        houses.ForEach(house => house.IsCorrect = house == left);
        Gather(stage, "Spot0");
        stage.Drag(Screen.FromWorld(Monster(stage).Owner.Position), Screen.FromWorld(left.TextAnswer.Owner.Position), 4);
        stage.ExpectState("Correct");
        Assert.DoesNotContain("wrong", stage.Sounds);
    }

    [Fact]
    public void A_finger_that_rubs_over_a_house_has_chosen_it()
    {
        using var stage = Play();
        var door = stage.Game.GetAllInChildren<HomeController>().First(house => house.IsCorrect).GetPointDoor();
        Gather(stage, "Spot5");
        stage.Press(Screen.FromWorld(door));
        for (var side = 1; stage.StateName != "Correct"; side = -side)
        {
            Assert.Equal("GamePlay", stage.StateName);
            stage.Move(Screen.FromWorld(door + new Vector2(side, 0)), seconds: 0.3);
            Assert.InRange(Clock.Time, 0, 30);
        }
    }

    [Fact]
    public void A_thumb_that_holds_the_tablet_does_not_lead_him_off()
    {
        using var stage = Play();
        stage.Press(new Vector2(30, 900), finger: 1);
        Gather(stage, "Spot3");
        Assert.Equal(1, Monster(stage).FollowerCount);
    }

    [Fact]
    public void A_child_who_carries_the_penguins_himself_is_shown_how()
    {
        using var stage = Play();
        var house = Screen.FromWorld(stage.Game.GetAllInChildren<HomeController>()[0].GetPointDoor());
        for (var drags = 0; stage.Game.GetInChildren<GuidingController>() is null; drags++)
        {
            Assert.InRange(drags, 0, 8);
            stage.Drag(stage.PointOf("Spot4"), house, 0.4);
            stage.Advance(2.5);
        }
    }

    [Fact]
    public void A_child_who_walks_on_when_no_more_can_follow_is_shown_the_way_home()
    {
        using var stage = Play();
        Gather(stage, "Spot5", "Spot6", "Spot7", "Spot1");
        for (var walks = 0; stage.Game.GetInChildren<GuidingController>() is null; walks++)
        {
            Assert.InRange(walks, 0, 8);
            stage.Tap(Screen.FromWorld(new(walks % 2 == 0 ? -3 : 3, -2)));
            stage.Advance(2.5);
        }
    }

    [Fact]
    public void A_door_does_nothing_without_a_follower_and_standing_still_brings_the_hand_until_he_moves()
    {
        using var stage = Play();
        WalkTo(stage, new(0, 0.8f));
        stage.Advance(7.2);
        Assert.Equal("GamePlay", stage.StateName);
        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());

        stage.Tap(Screen.FromWorld(new(0, -2)));
        stage.Advance(0.1);
        Assert.Null(stage.Game.GetInChildren<GuidingController>());
    }

    [Fact]
    public void The_monster_says_the_word_again_when_asked_without_walking_off_and_when_the_hand_comes()
    {
        using var stage = Play();
        var (place, heard) = (Monster(stage).Owner.Position, Words());
        stage.Tap("Speaker");
        stage.Tap("Speaker");
        Assert.Equal(heard + 1, Words());

        stage.Advance(2);
        stage.Tap("Speaker");
        Assert.Equal(heard + 2, Words());
        Assert.InRange(Vector2.Distance(place, Monster(stage).Owner.Position), 0, 0.2);

        stage.Advance(7.5);
        Assert.Equal(heard + 3, Words());

        int Words() => stage.Sounds.Count(sound => sound.Split('/')[^1] == "pig");
    }

    [Fact]
    public void Houses_with_the_same_word_are_both_right()
    {
        using var stage = Stage.Play("ZaradorIvovez", """
            {"data":[{"question_data":"@food/corn","answer_w":["@food/corn","@games/compare-and-contrast/corn","@animals/cat"]}]}
            """);
        stage.ExpectState("GamePlay");
        Assert.All(stage.Game.GetAllInChildren<HomeController>(), house => Assert.Equal(house.TextAnswer.Value == "corn", house.IsCorrect));
    }

    static Stage Play()
    {
        var stage = Stage.Play("ZaradorIvovez");
        stage.ExpectState("GamePlay");
        return stage;
    }

    static MonsterController Monster(Stage stage) => stage.Game.GetInChildren<MonsterController>()!;

    static PointMoveController Spot(Stage stage, string name) => stage.Shown(name).Require<PointMoveController>();

    static void Gather(Stage stage, params string[] spots)
    {
        foreach (var spot in spots) WalkTo(stage, stage.Shown(spot).Position);
    }

    static void WalkTo(Stage stage, Vector2 place)
    {
        stage.Tap(Screen.FromWorld(place));
        stage.Until(() => Vector2.Distance(Monster(stage).Owner.Position, place) < 0.45f);
    }
}
