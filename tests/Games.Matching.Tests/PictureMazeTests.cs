using Pivran.Game.FunMazes;
using PivranBase.Guiding;

namespace Pivran.Games.Tests;

public sealed class PictureMazeTests
{
    [Fact]
    public void Every_path_runs_from_corner_to_corner_and_no_other_right_picture_touches_it()
    {
        using var stage = new Stage();
        for (var maze = 0; maze < 100; maze++)
        {
            var cells = new MatrixCreater(5, 6, []).FindPath(new(0, 0), new(4, 5), 14);
            var path = cells.Where(cell => cell.IndexInPath >= 0).OrderBy(cell => cell.IndexInPath).ToList();
            var strays = cells.Except(path).Where(cell => cell.Type == MatrixItem.TypeItem.Correct);

            Assert.Equal((14, cells[0], cells[^1]), (path.Count, path[0], path[^1]));
            Assert.All(path.Zip(path.Skip(1)), step => Assert.True(Touch(step.First, step.Second)));
            Assert.DoesNotContain(path.Zip(path.Skip(3)), ends => Touch(ends.First, ends.Second)); // a filled square
            Assert.DoesNotContain(path.Zip(path.Skip(2)), ends => Progress(ends.Second) < Progress(ends.First));
            Assert.DoesNotContain(strays, stray => path.Exists(cell => Touch(cell, stray)));
        }

        static bool Touch(MatrixItem one, MatrixItem other) => Math.Abs(one.Row - other.Row) + Math.Abs(one.Col - other.Col) == 1;
        static int Progress(MatrixItem cell) => cell.Row + cell.Col;
    }

    [Fact]
    public void No_path_comes_twice_before_every_other_has_been_laid()
    {
        using var stage = new Stage();
        const int possiblePaths = 11;
        var earlier = new List<MatrixPoint[]>();

        var paths = Enumerable.Range(0, 2 * possiblePaths).Select(_ => Path()).ToList();

        Assert.Equal(possiblePaths, paths.Take(possiblePaths).Distinct().Count());
        Assert.Equal(paths.Take(possiblePaths).Order(), paths.Skip(possiblePaths).Order());

        string Path() => string.Join(' ', new MatrixCreater(5, 6, earlier).FindPath(new(0, 0), new(4, 5), 14)
            .Where(cell => cell.IndexInPath >= 0).OrderBy(cell => cell.IndexInPath).Select(cell => $"{cell.Row}{cell.Col}"));
    }

    [Fact]
    public void A_length_that_no_path_has_gets_the_fixed_path()
    {
        using var stage = new Stage();

        var cells = new MatrixCreater(5, 6, []).FindPath(new(0, 0), new(4, 5), 13);

        Assert.Equal(14, cells.Count(cell => cell.IndexInPath >= 0));
        stage.ExpectLogged("Default path");
    }

    [Fact]
    public void One_stroke_along_the_path_ends_the_turn_and_leaves_only_the_path()
    {
        using var stage = Play(out var path);
        Assert.All(path, ball => Assert.Equal("star", Picture(ball)));

        stage.Press(path[0].Owner);
        foreach (var ball in path.Skip(1)) stage.Move(stage.PointOf(ball.Owner), 0.1);
        stage.Release();

        Assert.Equal("FinishTurn", stage.StateName);
        Assert.All(path, ball => Assert.True(ball.IsChecked));
        Assert.All(stage.Game.GetAllInChildren<ItemController>().Except(path), ball => Assert.Equal("snowflake", Picture(ball)));
        Assert.DoesNotContain("wrong", stage.Sounds);
        stage.ExpectState("GamePlay");
        Assert.Equal("moon", stage.Shown("Word").Require<Text>().Value);
        Assert.DoesNotContain(path, ball => ball.IsChecked);
    }

    [Fact]
    public void A_later_ball_of_the_path_is_wrong_and_deaf_while_it_shakes()
    {
        using var stage = Play(out var path);
        var place = path[1].Owner.Position;

        stage.Tap(path[1].Owner);
        stage.Tap(path[0].Owner);
        stage.Tap(path[1].Owner);
        Assert.Single(stage.Sounds, "wrong");
        Assert.False(path[1].IsChecked);

        stage.Advance(1);
        Assert.Equal(place, path[1].Owner.Position);
        stage.Tap(path[1].Owner);
        Assert.True(path[1].IsChecked);
    }

    [Fact]
    public void The_hand_points_at_the_next_ball_until_any_ball_is_tapped()
    {
        using var stage = Play(out var path);
        stage.Tap(path[0].Owner);

        stage.Advance(5.8);
        Assert.Null(stage.Game.GetInChildren<GuidingController>());
        stage.Advance(0.5);
        Assert.True(path[1].Owner.WorldBounds.Contains(stage.Shown("Hand").Position));

        stage.Tap(path[^1].Owner);
        Assert.Null(stage.Game.GetInChildren<GuidingController>());
    }

    [Fact]
    public void Who_has_listened_to_the_question_has_time_to_look_before_the_hand_comes()
    {
        using var stage = Play(out _);
        stage.Until(() => !Mixer.IsSpeaking);

        stage.Advance(5.8);
        Assert.Null(stage.Game.GetInChildren<GuidingController>());
        stage.Advance(0.5);
        Assert.NotNull(stage.Game.GetInChildren<GuidingController>());
    }

    static Stage Play(out List<ItemController> path)
    {
        var stage = Stage.Play("FunMazes");
        stage.Advance(1);
        path = stage.Shown("Board").Require<BoardGameController>().GetFilteredAndSortedItems();
        return stage;
    }

    static string Picture(ItemController ball) => ball.Owner.GetAllInChildren<Image>()[^1].Sprite!.Name;
}
