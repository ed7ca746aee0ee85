/*
 * Decides for each requested state which state is really entered and with what data. It reads the
 * turn's data from the adapter, counts the wrong taps and moves the turn on.
 */
using static Pivran.XQ5.BEMC05FillSoundInWord.BEMC05FSIWHandleData;

namespace Pivran.XQ5.BEMC05FillSoundInWord;

public sealed class BEMC05FSIWNavigator : WordGameNavigator<BEMC05FSIWState>
{
    /// <summary>Wrong taps of this turn. It goes 1, 2, 3 and round again.</summary>
    int clickWrong;

    protected override (BEMC05FSIWState State, object? Data) Route(Adapter adapter, BEMC05FSIWState requested, object? data)
    {
        DebugPivran.Log(() => $"currentState: {requested}");
        switch (requested)
        {
            case BEMC05FSIWState.InitData:
                return (requested, adapter.GetData<BEMC05FSIWInitStateData>(turn));
            case BEMC05FSIWState.IntroGame:
                return (requested, adapter.GetData<BEMC05FSIWIntroStateData>(turn) with { CurrentTurn = turn });
            case BEMC05FSIWState.PlayGame:
                // After the third wrong tap, a tap on the picture starts the count afresh. Other
                // ways back to PlayGame keep the count.
                if (data is BEMC05FSIWUserInput.ClickQuestion && clickWrong == MAX_CLICK_WRONG) clickWrong = 0;
                return (requested, new BEMC05FSIWPlayStateData(clickWrong));
            case BEMC05FSIWState.ClickCorrect:
                var ending = adapter.GetData<BEMC05FSIWEndTurnStateData>(turn);
                // A right tap leads straight to EndTurnGame. The request must carry a
                // BEMC05FSIWEndTurnStateDataEvent, as other types fail the cast.
                return (BEMC05FSIWState.EndTurnGame, ending with { DataEvent = (BEMC05FSIWEndTurnStateDataEvent)data! });
            case BEMC05FSIWState.ClickWrong:
                // 0 becomes 1, 2 becomes 3, and 3 becomes 1 again.
                clickWrong = clickWrong % MAX_CLICK_WRONG + 1;
                return (requested, null);
            case BEMC05FSIWState.NextTurnGame:
                clickWrong = 0;
                // The turn is raised before it is passed on, so leaving turn 0 sends 1, and later
                // requests read the new turn's data.
                return (requested, new BEMC05FSIWNextTurnStateData(++turn, adapter.GetMaxTurn()));
            case BEMC05FSIWState.FinishGame:
                EndGame(showAnimationEndGame: true);
                return (requested, null);
            default:
                return (requested, data);
        }
    }
}
