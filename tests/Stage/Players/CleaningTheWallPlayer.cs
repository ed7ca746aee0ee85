using Pivran.Game.CleaningTheWall;

namespace Pivran.Testing;

/// <summary>Waits for the water, and rubs a few patches at a time.</summary>
[PlayerOf("CleaningTheWall")]
public sealed class CleaningTheWallPlayer : GamePlayer
{
    DustCtrl? FirstDust => Game.GetAllInChildren<DustCtrl>().FirstOrDefault(dust => !dust.IsClear);

    protected override void Move()
    {
        if (Game.GetInChildren<BoardCtrl>() is not { IsCanDrag: true } board)
        {
            base.Move();
            return;
        }

        Stage.Press(Screen.FromWorld(board.Owner.Position));
        Stage.Advance(1);
        for (var strokes = 0; strokes < 8 && FirstDust is { } dust; strokes++)
            Stage.Move(Screen.FromWorld(dust.Owner.Position + new Vector2(strokes % 2 - 0.5f, 0)), 0.2);
        Tell("rubs");
        Stage.Release();
    }
}
