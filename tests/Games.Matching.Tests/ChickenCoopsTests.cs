using Pivran.Game.RurazirAzEdor;

namespace Pivran.Games.Tests;

public sealed class ChickenCoopsTests
{
    [Theory]
    [InlineData("dog", 5)]
    [InlineData("dog bug", 6)]
    [InlineData("dog bug hen", 6)]
    public void Six_hens_at_most_run_and_the_turn_ends_when_five_of_each_word_are_home(string words, int running)
    {
        using var stage = Play(words);
        Assert.Equal(running, Hens(stage).Count);

        for (var left = 5 * words.Split(' ').Length; left > 0; left--)
        {
            Assert.Equal(Math.Min(left, 6), Hens(stage).Count);
            var hen = Catch(stage);
            stage.Move(stage.PointOf(Coop(stage, hen, isHers: true)), 0.1);
            stage.Release();
        }

        stage.Advance(1.5);
        Assert.Equal("ChickenCoops/all-home", stage.Sounds[^1]);
        stage.ExpectEnd(completed: true);
    }

    [Fact]
    public void No_hen_covers_the_word_of_another_also_after_some_have_gone_home()
    {
        using var stage = Play("dog bug hen");
        for (var caught = 0; caught < 6; caught++)
        {
            for (var i = 0; i < 100; i++)
            {
                stage.Advance(0.1);
                var words = Hens(stage).ConvertAll(hen => hen.Owner.Find("Sign")!.WorldBounds);
                Assert.DoesNotContain(words, word => words.Exists(other => other != word && other.Overlaps(word)));
            }

            var hen = Catch(stage);
            stage.Move(stage.PointOf(Coop(stage, hen, isHers: true)), 0.1);
            stage.Release();
        }
    }

    [Fact]
    public void A_touch_on_a_word_takes_its_hen_though_another_stands_before_her()
    {
        using var stage = Play("dog bug hen");
        ChickenController? behind = null;
        stage.Until(() => (behind = Hens(stage).Find(hen => Hens(stage).Exists(
            other => other.Lane > hen.Lane && other.Owner.WorldBounds.Contains(FootOfWord(hen))))) is not null);

        stage.Press(Screen.FromWorld(FootOfWord(behind!)));

        Assert.Same(behind, DragPiece.Held);
    }

    [Fact]
    public void After_a_wrong_coop_she_runs_on_in_her_lane_and_nobody_can_be_taken_for_a_while()
    {
        using var stage = Play("dog bug");
        var hen = Catch(stage);
        var height = hen.Owner.Position.Y;

        stage.Move(stage.PointOf(Coop(stage, hen, isHers: false)), 0.1);
        Assert.False(IsWordOverAllHens(hen));
        stage.Release();
        stage.Advance(2.7);

        Assert.Contains("wrong", stage.Sounds);
        Assert.True(IsWordOverAllHens(hen));
        Assert.Equal(height, hen.Owner.Position.Y, 0.01f);
        Assert.DoesNotContain(Hens(stage), other => other.IsOpen);
        stage.Advance(0.2);
        Assert.All(Hens(stage), other => Assert.True(other.IsOpen));
    }

    [Fact]
    public void A_hen_of_the_first_lane_who_is_only_nudged_is_not_judged()
    {
        using var stage = Play("dog bug hen");
        ChickenController? hen = null;
        stage.Until(() => (hen = Hens(stage).Find(
            each => each.Lane == Lane.LaneOne && Math.Abs(each.Owner.Position.X) < 7)) is not null);
        var head = Screen.FromWorld(hen!.Owner.Position + new Vector2(0, 0.8f));

        stage.Drag(head, head + new Vector2(60, 0));

        Assert.True(hen.WasCarried);
        Assert.EndsWith("flutter", stage.Sounds[^1]);
    }

    [Fact]
    public void A_hen_let_go_elsewhere_runs_on_though_the_hand_comes_before_she_is_back()
    {
        using var stage = Play("dog bug");
        stage.Advance(14.6);

        var hen = Catch(stage);
        stage.Move(new(hen.Owner.Position.X > 0 ? 0 : Screen.Width, 0), 0.1);
        stage.Release();
        stage.ExpectState("Guiding");

        Assert.True(hen.IsFlying);
        stage.Until(() => hen.MoveTween!.IsPlaying);
    }

    [Fact]
    public void A_full_coop_turns_the_hens_of_another_away()
    {
        using var stage = Play("dog bug");
        HomeController? full = null;
        while (full is null)
        {
            var hen = Catch(stage);
            stage.Move(stage.PointOf(Coop(stage, hen, isHers: true)), 0.1);
            stage.Release();
            full = stage.Game.GetAllInChildren<HomeController>().Find(coop => coop.IsFull);
        }

        Catch(stage);
        stage.Move(stage.PointOf(full.Owner), 0.1);
        stage.Release();

        Assert.Contains("wrong", stage.Sounds);
    }

    [Fact]
    public void A_hen_taken_on_her_way_in_skips_the_hand_says_her_word_and_stays_until_she_is_let_go()
    {
        using var stage = Start("dog");
        stage.ExpectState("Guiding");
        stage.Advance(0.8);
        var hen = Catch(stage);
        var place = hen.Owner.Position;

        stage.Advance(5);
        Assert.Equal(place, hen.Owner.Position);
        Assert.Equal("dog", stage.Sounds[^1]);
        Assert.DoesNotContain("ChickenCoops/take-home", stage.Sounds);

        stage.Release();
        stage.Advance(1);
        Assert.NotEqual(place, hen.Owner.Position);
    }

    [Fact]
    public void A_hen_taken_while_she_eats_does_not_run_out_of_the_hand_and_red_ones_never_eat()
    {
        using var stage = Play("dog bug hen");
        ChickenController? eater = null;
        stage.Until(() => (eater = Hens(stage).Find(hen => IsEating(hen) && stage.CanTap(hen.Owner))) is not null, seconds: 120);
        Assert.NotEqual(ChickenType.Red, eater!.Type);

        stage.Press(eater.Owner);
        stage.Advance(3);

        Assert.False(eater.MoveTween!.IsPlaying);
    }

    static Stage Start(string words)
    {
        var ids = string.Join(',', words.Split(' ').Select(word => $"\"@animals/{word}\""));
        return Stage.Play("RurazirAzEdor", $$"""{"data":[{"question_data":[{{ids}}]}]}""");
    }

    static Stage Play(string words)
    {
        var stage = Start(words);
        stage.ExpectState("GamePlay");
        return stage;
    }

    static List<ChickenController> Hens(Stage stage) => stage.Game.GetAllInChildren<ChickenController>();

    static bool IsEating(ChickenController hen) => hen.Owner.GetInChildren<SkeletonGraphic>()!.CurrentAnimation == "eat";

    static bool IsWordOverAllHens(ChickenController hen) => hen.Owner.GetInChildren<Canvas>()!.OverrideOrder;

    static Vector2 FootOfWord(ChickenController hen)
    {
        var sign = hen.Owner.Find("Sign")!.WorldBounds;
        return new(sign.Center.X, sign.Bottom + 0.05f);
    }

    static ChickenController Catch(Stage stage)
    {
        bool IsInReach(ChickenController hen) => hen.IsOpen && Math.Abs(hen.Owner.Position.X) < 9 && stage.CanTap(hen.Owner);

        stage.Until(() => Hens(stage).Exists(IsInReach));
        stage.Press(Hens(stage).Find(IsInReach)!.Owner);
        return (ChickenController)DragPiece.Held!;
    }

    static SceneObject Coop(Stage stage, ChickenController hen, bool isHers) =>
        stage.Game.GetAllInChildren<HomeController>().First(coop => coop.ChickenType == hen.Type == isHers).Owner;
}
