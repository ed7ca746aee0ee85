namespace Pivran.Game.FruitJumpRope;

public sealed class GroupFruitController : Component
{
    [Scene] List<AnimFruitController> listAnimFruit;

    /// <summary>The current fruit's place, then those of the others in the parade. A fruit takes its place's scale too.</summary>
    [Scene] List<SceneObject> listPointAnim;

    public AnimFruitController AnimFruitCurrent { get; private set; }

    public IEnumerable<AnimFruitController> Others => listAnimFruit.Where(fruit => fruit != AnimFruitCurrent);

    public void SetAnimCurrent(int id)
    {
        AnimFruitCurrent = listAnimFruit[id];
        listAnimFruit.ForEach(fruit => fruit.Owner.SetActive(false));
        Place(AnimFruitCurrent, listPointAnim[0]);
    }

    public void SetPointAllAnim()
    {
        foreach (var (fruit, point) in Others.Zip(listPointAnim.Skip(1))) Place(fruit, point);
        foreach (var fruit in listAnimFruit.OrderByDescending(fruit => fruit.Owner.Position.Y)) fruit.Owner.MoveToFront();
    }

    static void Place(AnimFruitController fruit, SceneObject point)
    {
        fruit.Owner.Position = point.Position;
        fruit.Owner.Scale = point.Scale;
    }
}
