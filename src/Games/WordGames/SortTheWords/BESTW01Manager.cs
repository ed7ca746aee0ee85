namespace Pivran.XQ5.BESTW01SortTheWords;

/// <summary>Picture cards ride on a belt, and the child drags each into the box of its kind.</summary>
public sealed class BESTW01Manager : WordGameManager<BESTW01DataChanner, BESTW01State>
{
    protected override void Begin() => BESTW01HandleData.TriggerFinishState(BESTW01State.InitData);
}
