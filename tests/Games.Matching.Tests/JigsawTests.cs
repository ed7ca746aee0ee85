using Pivran.Game.PuzzleFun;

namespace Pivran.Games.Tests;

public sealed class JigsawTests
{
    [Fact]
    public void A_board_that_serves_a_second_picture_starts_empty_and_each_word_is_heard_twice()
    {
        using var stage = Stage.Play("PuzzleFun");
        foreach (var count in (int[])[4, 4, 6, 6])
        {
            stage.ExpectState("GamePlay");
            var board = Board(stage);
            Assert.Equal(count, board.ListChildItem.Count(piece => piece.IsOpen && !piece.IsRight));
            Assert.DoesNotContain(board.ListTargetAnswer, slot => slot.IsUsed);

            foreach (var piece in board.ListChildItem) stage.Drag(piece.Owner, SlotOf(stage, piece, fits: true));
            Assert.Equal("Result", stage.StateName);
        }

        stage.ExpectEnd(completed: true);
        var words = stage.Sounds.SelectMany(sound => sound.Split("/say-").Skip(1));
        Assert.Equal("ball ball kite kite drum drum robot robot", string.Join(' ', words));
    }

    [Fact]
    public void Only_drops_on_a_wrong_slot_count_and_the_third_brings_the_hand_for_the_first_piece_of_the_row()
    {
        using var stage = Stage.Play("PuzzleFun");
        stage.ExpectState("GamePlay");
        var pieces = Board(stage).ListChildItem;
        var last = pieces[^1];

        foreach (var target in (SceneObject[])[SlotOf(stage, last, false), stage.Shown("Fin"), SlotOf(stage, last, false)])
        {
            stage.Drag(last.Owner, target);
            stage.Advance(1);
            Assert.Equal("GamePlay", stage.StateName);
        }

        stage.Drag(last.Owner, SlotOf(stage, last, fits: false));
        stage.ExpectState("Guiding");
        Assert.Same(pieces[0].Sprite, stage.Shown("Icon").Require<Image>().Sprite);
    }

    static BoardController Board(Stage stage) => stage.Game.GetInChildren<BoardController>()!;

    static SceneObject SlotOf(Stage stage, ChildItemController piece, bool fits) =>
        Board(stage).ListTargetAnswer.First(slot => slot.Index == piece.Index == fits).Owner;
}
