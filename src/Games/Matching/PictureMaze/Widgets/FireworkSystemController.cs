/*
 * Lets the maze's states set off a firework without handling the returned object.
 */
namespace Pivran.Game.FunMazes;

public sealed class FireworkSystemController : FireworkSystem
{
    public void CreateFirework(Vector2 position) => GetFirework(position);
}
