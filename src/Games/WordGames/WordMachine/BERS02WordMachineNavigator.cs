using Pivran.XQ5;

namespace Pivran.PivranGo.BERS02WordMachine;

public sealed class BERS02WordMachineNavigator : RoutedNavigator
{
    const string SENTENCE_DATA = "SENTENCE_DATA";

    /// <summary>The answers that the child has listened to in this turn. To hear each once is no call for help.</summary>
    readonly HashSet<string> heard = [];

    int clickNumbers, dragWrongNumbers, missNumbers;

    public override (string State, object? Data) GetData(Adapter adapter, string eventName, object? eventData)
    {
        DebugPivran.Log(() => eventName);
        switch (eventName)
        {
            case Events.InitStart or Events.NextTurnFinish:
                heard.Clear();
                return (Events.InitStart, new BERS02WordMachineInitStateData(Content(), turn));
            case Events.InitFinish:
                return (Events.IntroStart, new BERS02WordMachineIntroStateData(turn, (float)eventData!));
            case Events.Click when eventData is BERS02WordMachineClickStateEventData tap:
                CountTap(tap.NameObject);
                return (eventName, new BERS02WordMachineClickStateData(tap, Content()));
            case Events.Guiding or Events.ClickDone:
                if (eventData is BERS02UserInputChanel.UnDrag) missNumbers++;
                return Guiding();
            case Events.Drag when eventData is BERS02WordMachineDragStateEventData drag:
                clickNumbers = 0;
                return (eventName, new BERS02WordMachineDragStateData(drag));
            case Events.DragDone when eventData is BERS02WordMachineDragDoneStateEventData drop:
                missNumbers = 0;
                return (eventName, new BERS02WordMachineDragDoneStateData(turn, adapter.GetMaxTurn(), dragWrongNumbers, drop));
            case Events.IncreaseWrong:
                dragWrongNumbers++;
                return Stay;
            case Events.DragWrong:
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

        if (!heard.Add(name)) clickNumbers++;
    }

    /// <summary>A count that has brought the hint begins again. Quick taps can take it past three.</summary>
    (string, object?) Guiding()
    {
        var data = new BERS02WordMachineGuidingStateData(clickNumbers, Math.Max(dragWrongNumbers, missNumbers));
        if (clickNumbers >= BERS02WordMachineGuiding.UntilHint) clickNumbers = 0;
        if (dragWrongNumbers >= BERS02WordMachineGuiding.UntilHint) dragWrongNumbers = 0;
        if (missNumbers >= BERS02WordMachineGuiding.UntilHint) missNumbers = 0;
        return (Events.Guiding, data);
    }
}
