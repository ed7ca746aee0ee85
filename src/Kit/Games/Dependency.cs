/// <summary>Holds what a game's scene file sets, and hands each state a record of what it needs.</summary>
public abstract class Dependency : GamePart
{
    /// <summary>A fresh record of that type, or nothing for a type that the game does not serve.</summary>
    public abstract T GetStateData<T>();

    /// <summary>The record that a state of a machine cannot do without.</summary>
    /// <exception cref="InvalidOperationException">The dependency does not make it.</exception>
    public T RequireStateData<T>(object stateName) => GetStateData<T>() ?? throw new InvalidOperationException(
        $"{GetType().Name}.GetStateData makes no {typeof(T).Name}, which the state {stateName} needs.");
}
