namespace Pivran.Game.CompareAndContrast;

public sealed class BarStarController : Component
{
    [Scene] StarBar bar;
    [Scene] SceneObject pointStartBarStar, pointEndBarStar;

    public void InitBarStar(int count)
    {
        Owner.Position = pointStartBarStar.Position;
        bar.SetCount(count);
    }

    public Tween MoveBarStarTarget(float duration) => Owner.MoveTo(pointEndBarStar.Position, duration).Eased(Ease.InOutBack);

    public Tween AddNextStar()
    {
        var star = bar.Stars[bar.WonCount].Owner;
        bar.Win(bar.WonCount);
        star.KillTweens();
        star.Scale = Vector2.Zero;
        return star.ScaleTo(1, 0.5f).Eased(Ease.OutElastic);
    }
}
