namespace Pivran.XQ5.BESTW01SortTheWords;

public sealed class BESTW01System : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(BESTW01State.InitData, new BESTW01InitState());
        Add(BESTW01State.IntroGame, new BESTW01IntroState());
        Add(BESTW01State.PlayGame, new BESTW01PlayState());
        Add(BESTW01State.ClickObject, new BESTW01ClickState());
        Add(BESTW01State.DraggingObject, new BESTW01DraggingState());
        Add(BESTW01State.EndGame, new BESTW01EndState());
    }
}
