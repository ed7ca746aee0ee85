using Pivran.Game.CleaningTheWall;

namespace Pivran.Testing;

/// <summary>Wipes a patch, as shortly as small children do.</summary>
[PlayerOf("CleaningTheWall")]
public sealed class CleaningTheWallPlayer : GamePlayer
{
    protected override void Move()
    {
        var dust = Game.GetAllInChildren<DustCtrl>().Find(dust => !dust.IsClear);
        if (dust is null || Game.GetInChildren<BoardCtrl>() is not { IsCanDrag: true })
        {
            base.Move();
            return;
        }

        Stage.Press(Screen.FromWorld(dust.Owner.Position - new Vector2(1, 0)));
        Stage.Move(Screen.FromWorld(dust.Owner.Position + new Vector2(1, 0)), 0.3);
        Tell("wipes");
        Stage.Release();
    }
}
