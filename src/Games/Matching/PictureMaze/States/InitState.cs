/*
 * Prepares a turn while the board is hidden. It has MatrixCreater lay the path, gives the board
 * one right and up to two wrong pictures, and puts the sign at its starting anchor. IntroState
 * then brings in what was hidden here.
 */
namespace Pivran.Game.FunMazes;

public sealed record InitDependency(
    BoardGameController BoardGameController, BoxController BoxController, SceneObject NeoStartAnchorBox,
    EffectImageFadeController ArrowEffectFade, EffectImageFadeController SnowmanEffectFade, InitConfig InitConfig,
    int TargetPathLength);

/// <summary>Lays a new maze, unseen.</summary>
public sealed class InitState : GameState<InitDependency, InitData>
{
    /// <summary>
    /// Kept in the state, as each turn makes a new MatrixCreater that must know the paths before
    /// it.
    /// </summary>
    readonly List<MatrixPoint[]> earlierPaths = [];

    protected override Task Visit(InitData turn, CancellationToken visit)
    {
        var (numRows, numCols, start, end) = Scene.InitConfig;
        var cells = new MatrixCreater(numRows, numCols, earlierPaths).FindPath(start, end, Scene.TargetPathLength);
        var right = turn.ListBall.FindLast(ball => ball.IsRight);
        // Of three wrong balls the first and the last are used; with a single one, the second
        // picture is null.
        var wrong = turn.ListBall.FindAll(ball => !ball.IsRight);
        Scene.BoardGameController.Init(
            cells, right?.Sprite, wrong.FirstOrDefault()?.Sprite, wrong.Skip(1).LastOrDefault()?.Sprite);
        Scene.BoardGameController.Fade(0);

        Scene.BoxController.SetLabel(turn.ContentQuestion);
        Scene.BoxController.MoveTo(Scene.NeoStartAnchorBox.AnchoredPosition);
        if (!turn.IsFirstTurn)
        {
            Scene.ArrowEffectFade.FadeOut();
            Scene.SnowmanEffectFade.FadeOut();
        }

        Raise(new StateChannel(StateStatus.InitFinish));
        return Task.CompletedTask;
    }
}
