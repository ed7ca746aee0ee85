namespace Pivran.PivranGo.BERVS02JumbledPages;

/// <summary>Keeps the pages that the root hands over.</summary>
public sealed class BERVS02JPAdapter : Adapter
{
    BERVS02JPGamePlayData gamePlayData;

    public bool HasPages => gamePlayData is not null;

    public override void SetData<T>(T data)
    {
        DebugPivran.Log(() => "setdata--------------------");
        gamePlayData = ConvertToType<BERVS02JPGamePlayData>(data);
    }

    public override T GetData<T>(int turn) => Serve<T>(
        () => new BERVS02JPInitStateData(gamePlayData.ListData),
        () => new BERVS02JPIntroStateData(gamePlayData.ListData),
        () => new BERVS02JPGamePlayStateData(MaxItemPage: gamePlayData.ListData.Count));

    public override int GetMaxTurn() => 1;
}
