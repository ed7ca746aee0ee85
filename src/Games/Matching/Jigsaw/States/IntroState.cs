/*
 * Prepares the board of a turn behind the black cover and plays its opening. Visit runs the steps
 * strictly in order: set up, uncover, show the picture large, swap it for its pieces, scatter
 * them. The steps share the list's CurrentBoard, and IntroFinish is raised only when the pieces
 * have had time to land.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.PuzzleFun;

public sealed record IntroStateDependency(
    BackgroundBlackController BackgroundBlack, ListBoardController ListBoard, IntroConfig IntroConfig,
    ListChildItemController ListChildItem, SceneObject IsLand, HandlePointImageController HandlePointImageCase4,
    HandlePointImageController HandlePointImageCase6, SceneObject PointCenter);

/// <summary>Shows the picture large with its word, cuts it up and scatters the pieces.</summary>
public sealed class IntroState : GameState<IntroStateDependency, IntroData>
{
    const float Seconds = 0.5f;

    IntroConfig Config => Scene.IntroConfig;

    BoardController Board => Scene.ListBoard.CurrentBoard;

    protected override async Task Visit(IntroData data, CancellationToken visit)
    {
        var turn = data.Turn;
        Scene.IsLand.SetActive(true);
        // Must come before SetUp, because Board reads the choice made here. It throws if no board
        // has the picture's size.
        Scene.ListBoard.SetCurrentBoard(turn.ParentImage);
        Board.SetUp(turn, Scene.ListChildItem);
        await Scene.BackgroundBlack.SetAlpha(0, BackgroundBlackController.CurtainSeconds).Await(visit);
        await Wait.Milliseconds(Config.Delay500, visit);
        await PlayAudioHelper.PlayAudio(Config.AudioGuiding, visit, isShareAudioSource: true);

        await ShowLarge(visit);
        await Cut(visit);
        await Scatter(visit);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }

    async Task ShowLarge(CancellationToken visit)
    {
        // The picture leaves the board before the cover darkens, or it would be dimmed with the
        // rest.
        Board.SetParentCanvasForParentImage();
        Scene.BackgroundBlack.SetAlpha(0.8f, Seconds);
        // Growing starts when the move ends and lasts until about 0.6 seconds; with a Delay500 of
        // 500, the word begins shortly before that.
        Board.MoveOutParentImage(Scene.PointCenter.Position, seconds: 0.1f).OnComplete(Grow);
        await Wait.Milliseconds(Config.Delay500, visit);
        await PlayAudioHelper.PlayAudio(Board.AudioParentImage, visit, isShareAudioSource: true);

        Scene.BackgroundBlack.SetAlpha(0, Seconds);
        Board.ScaleParentImage(1, Seconds);
        // The fade, the shrinking and this move all last Seconds, so waiting for the move covers
        // all three.
        await Board.MoveBack(Seconds).Await(visit);

        void Grow()
        {
            PlayAudioHelper.PlayAudio(Config.SfxPopup);
            Board.ScaleParentImage(1.5f, Seconds);
        }
    }

    Task Cut(CancellationToken visit)
    {
        Board.ResetParentForParentImage();
        // The pieces have lain on their slots since SetUp. Showing them and hiding the picture
        // without a wait between makes the swap look like a cut.
        Scene.ListBoard.SetActiveItemsforBoard(true);
        Board.SetActiveParentImage(false);
        Board.FadeJambAndCrossbar(1, seconds: 0.25f);
        return Wait.Milliseconds(Config.Delay500 / 5, visit);
    }

    async Task Scatter(CancellationToken visit)
    {
        var pieces = Board.ListChildItem;
        var points = pieces.Count == 4 ? Scene.HandlePointImageCase4 : Scene.HandlePointImageCase6;
        // Shuffles the board's own list, so the hint later follows the row's order. From here on
        // pieces and slots no longer match by place, only by name.
        pieces.Shuffle();
        // The row needs a point for every piece: Zip stops at the shorter list, and a piece left
        // over would stay on its slot.
        foreach (var (piece, point) in pieces.Zip(points.ListPointchildImage))
        {
            // A piece that is dropped in vain returns to its point in the row, not to the slot
            // where it started.
            piece.Home = point.Position;
            piece.Owner.MoveTo(point.Position, Seconds).Eased(Ease.InOutBack);
            PlayAudioHelper.PlayAudio(Config.SfxInteract);
            piece.Owner.MoveToFront();
            await Wait.Milliseconds(Config.Delay500 / 2, visit);
        }

        // With a Delay500 of 500 and four pieces this waits 1000 ms, while the last piece needs
        // only 250 ms more to land.
        await Wait.Milliseconds(Config.Delay500 / 2 * pieces.Count, visit);
    }
}
