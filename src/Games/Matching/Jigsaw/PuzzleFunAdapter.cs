namespace Pivran.Game.PuzzleFun;

/// <summary>Serves the pictures that the scene file lists. The activity's configuration and words play no part.</summary>
public sealed class PuzzleFunAdapter : Adapter
{
    [Scene] MockData mockData;

    public override void SetData<T>(T data)
    {
        if (GetMaxTurn() == 0) throw new InvalidDataException("There is no picture.");
    }

    public override T GetData<T>(int turn) => Serve<T>(() => new IntroData(mockData.ListTurn[turn]));

    public override int GetMaxTurn() => mockData.ListTurn.Count;
}
