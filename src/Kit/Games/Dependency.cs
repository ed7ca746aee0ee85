/// <summary>Holds what a game's scene file sets, and hands each state a record of what it needs.</summary>
public abstract class Dependency : GamePart
{
    /// <summary>A fresh record of that type, or nothing for a type that the game does not serve.</summary>
    public abstract T GetStateData<T>();
}
