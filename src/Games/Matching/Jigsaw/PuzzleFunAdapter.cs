namespace Pivran.Game.PuzzleFun;

/// <summary>Serves the pictures that the scene file lists. The activity's configuration and words play no part.</summary>
public sealed class PuzzleFunAdapter : Adapter
{
    [Scene] MockData mockData;

    DataConfig gameData;

    public override void SetData<T>(T data)
    {
        gameData = mockData.DataConfig;
        if (GetMaxTurn() == 0) throw new InvalidDataException("There is no picture.");
    }

    public override T GetData<T>(int turn) => Serve<T>(() => new IntroData(gameData.ListTurn[turn]));

    public override int GetMaxTurn() => gameData.ListTurn.Count;
}
