using Pivran.XQ5;

namespace Pivran.PivranGo.BERS02WordMachine;

public sealed class BERS02WordMachineNavigator : RoutedNavigator
{
    const string SENTENCE_DATA = "SENTENCE_DATA";
    const int UntilHint = 3;

    int clickNumbers, dragWrongNumbers;

    public override (string State, object? Data) GetData(Adapter adapter, string eventName, object? eventData)
    {
        DebugPivran.Log(() => eventName);
        switch (eventName)
        {
            case Events.InitStart or Events.NextTurnFinish:
                return (Events.InitStart, new BERS02WordMachineInitStateData(Content(), turn));
            case Events.InitFinish:
                return (Events.IntroStart, new BERS02WordMachineIntroStateData(Content(), turn, (float)eventData!));
            case Events.Click when eventData is string name:
                CountTap(name);
                return (eventName, new BERS02WordMachineClickStateData(Content(), name));
            case Events.Guiding or Events.ClickDone:
                return Guiding();
            case Events.Drag:
                clickNumbers = 0;
                return (eventName, eventData);
            case Events.DragDone when eventData is string name:
                return (eventName, new BERS02WordMachineDragDoneStateData(Content(), turn + 1 >= adapter.GetMaxTurn(), name));
            case Events.DragWrong:
                dragWrongNumbers++;
                return Guiding();
            case Events.DragDoneFinish:
                return (AdvanceTurn(adapter) ? Events.NextTurnStart : Events.Outro, null);
            case Events.OutroFinish:
                return EndGame(showAnimationEndGame: false);
            default:
                return Stay;
        }

        BERS02Data Content() => adapter.GetData<BERS02Data>(turn);
    }

    void CountTap(string name)
    {
        if (name.Contains(SENTENCE_DATA))
        {
            clickNumbers = 0;
            return;
        }

        clickNumbers++;
        dragWrongNumbers = 0;
    }

    /// <summary>A count that has brought the hint begins again. Quick taps can take it past three.</summary>
    (string, object?) Guiding()
    {
        var isHintDue = clickNumbers >= UntilHint || dragWrongNumbers >= UntilHint;
        if (clickNumbers >= UntilHint) clickNumbers = 0;
        if (dragWrongNumbers >= UntilHint) dragWrongNumbers = 0;
        return (Events.Guiding, new BERS02WordMachineGuidingStateData(isHintDue));
    }
}
