using static Pivran.XQ5.BEPS02FlyingOwls.BEPS02FlyingOwlsState;
using static Pivran.XQ5.BEPS02FlyingOwls.BEPS02HandleData;

namespace Pivran.XQ5.BEPS02FlyingOwls;

public sealed class BEPS02FlyingOwlsNavigator : WordGameNavigator<BEPS02FlyingOwlsState>
{
    bool isNextTurn;

    protected override (BEPS02FlyingOwlsState State, object? Data) Route(
        Adapter adapter, BEPS02FlyingOwlsState requested, object? data)
    {
        switch (requested)
        {
            case InitData:
                if (isNextTurn) turn++;
                DragCorrectCount = DragWrongCount = 0;
                IsPlayingEffect = false;
                return (requested, adapter.GetData<BEPS02FlyingOwlsInitStateData>(turn));
            case IntroGame:
                return (requested, new BEPS02FlyingOwlsIntroStateData(adapter.GetData<Turn>(turn), isNextTurn));
            case PlayGame or DragCorrect or DragWrong:
                return (PlayGame, new BEPS02FlyingOwlsPlayStateData(data as BEPS02FlyingOwlsPlayStateEventData));
            case PlayEffect:
                return (requested, new BEPS02FlyingOwlsPlayEffectStateData((bool)data!));
            case ClickObject:
                ForgetHelp();
                return (requested, new BEPS02FlyingOwlsClickStateData((BEPS02FlyingOwlsClickStateEventData)data!));
            case DraggingObject:
                ForgetHelp();
                return (requested, new BEPS02FlyingOwlsDraggingStateData((BEPS02FlyingOwlsDraggingStateEventData)data!));
            case NextTurnGame:
                isNextTurn = true;
                var finished = adapter.GetData<Turn>(turn);
                return (requested, new BEPS02FlyingOwlsNextTurnStateData(finished, turn, adapter.GetMaxTurn()));
            case FinishGame:
                EndGame(showAnimationEndGame: false);
                return (requested, null);
            default:
                return (requested, null);
        }
    }

    /// <summary>Once the hand has helped, it takes as many wrong drops again until it is due.</summary>
    static void ForgetHelp()
    {
        if (DragWrongCount == WrongDropsUntilHelp) DragWrongCount = 0;
    }
}
