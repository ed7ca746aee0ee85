using Pivran.Game.ZaradorIvovez;

namespace Pivran.Testing;

/// <summary>Steers to the nearest penguin until it has enough, and then from below to a house, mostly the right one.</summary>
[PlayerOf("ZaradorIvovez")]
public sealed class PenguinPatrolPlayer : GamePlayer
{
    HomeController? goal;

    /// <summary>He walks there after the tap.</summary>
    public override double VerdictSeconds => 6;

    public override List<Choice> Choices() => Game.GetInChildren<MonsterController>() is { CanMove: true, FollowerCount: > 0 } monster
        ? Game.GetAllInChildren<HomeController>().ConvertAll(house => new Choice(monster.Owner, house.Owner, FrontOf(house)))
        : [];

    /// <summary>Leads him past the foot of another house, and then touches this one.</summary>
    public override void Hold(Choice choice, Vector2 over, Vector2 passing)
    {
        Stage.Press(Screen.FromWorld(passing with { Y = -1.5f }));
        Stage.Advance(3);
        Stage.Release();
        Stage.Press(Screen.FromWorld(over));
    }

    protected override void Move()
    {
        if (Game.GetInChildren<MonsterController>() is not { CanMove: true } monster)
        {
            goal = null;
            return;
        }

        var here = monster.Owner.Position;
        var nearest = Game.GetInChildren<ListZaradorIvovezController>()!.ListPointMove.Where(spot => spot.Penguin is not null)
            .MinBy(spot => Vector2.Distance(spot.Owner.Position, here));
        if (nearest is not null && monster.FollowerCount < 4)
        {
            Steer(nearest.Owner.Position);
            return;
        }

        var houses = Game.GetAllInChildren<HomeController>();
        goal ??= Whim.Next(5) == 0 ? Any(houses) : houses.First(house => house.IsCorrect);
        var door = goal.GetPointDoor();
        Steer(Math.Abs(door.X - here.X) < 1.5f ? door : door with { Y = -0.4f });
    }

    /// <summary>From the snow before its door to the top of its sign.</summary>
    static Rect FrontOf(HomeController house) => new(house.Owner.Position.X - 1.9f, house.Owner.Position.Y, 3.8f, 3.9f);

    void Steer(Vector2 to)
    {
        Stage.Press(Screen.FromWorld(to));
        Stage.Advance(0.3);
        Stage.Release();
    }
}
