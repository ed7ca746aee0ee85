/// <summary>Turns the model that a game receives into turns, and hands out one data record for each state and turn.</summary>
public abstract class Adapter : GamePart
{
    /// <summary>A fresh record of that type, or nothing for a type that the game does not serve.</summary>
    public abstract T GetData<T>(int turn);

    public abstract void SetData<T>(T data);

    public abstract int GetMaxTurn();
}
