namespace Pivran.XQ5.BERV01FeedTheShark;

/// <summary>A word is spoken and fish swim by with words on them. The shark eats those that carry the spoken one.</summary>
public sealed class BERV01FTSManager : WordGameManager<BERV01FTSDataChanner, BERV01State>
{
    protected override void Begin() => BERV01FTSHandleData.TriggerFinishState(BERV01State.InitData);
}
