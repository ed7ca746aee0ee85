using Pivran.XQ5;
using PivranBase.Observer;

namespace Pivran.PivranGo.BERS02WordMachine;

public readonly record struct BERS02WordMachineEvent(string EventName, object? Data = null) : IRoutedEvent
{
    public static void Post(string name, object? data = null) =>
        ObserverManager.TriggerEvent(new BERS02WordMachineEvent(name, data));
}

/// <summary>The names of the game's events and states.</summary>
public static class Events
{
    public const string InitStart = "INIT_STATE_START", InitFinish = "INIT_STATE_FINISH", IntroStart = "INTRO_STATE_START";
    public const string Guiding = "GUIDING_STATE", Click = "CLICK_STATE", ClickDone = "CLICK_DONE_STATE";
    public const string Drag = "DRAG_STATE", DragDone = "DRAG_DONE_STATE", DragDoneFinish = "DRAG_DONE_STATE_FINISH";
    public const string DragWrong = "DRAG_WRONG_STATE", IncreaseWrong = "INCREASE_WRONG_STATE";
    public const string NextTurnStart = "PREPARE_NEXT_TURN_STATE_START", NextTurnFinish = "PREPARE_NEXT_TURN_STATE_FINISH";
    public const string Outro = "OUTRO_STATE", OutroFinish = "OUTRO_STATE_FINISH";
}

/// <summary>What the child did to the object of that name.</summary>
public readonly record struct BERS02UserInputChanel(string EventName, string ObjectName)
{
    public const string Click = "BUTTON_CLICK", Drag = "BUTTON_DRAG", DragDone = "BUTTON_DRAG_DONE", UnDrag = "BUTTON_UN_DRAG";
}

/// <summary>The picture was tapped.</summary>
public readonly record struct ButtonImageChannel(ButtonImageQuestionController Data);

public sealed class BERS02WordMachineUserInputListener : ChannelListener<BERS02UserInputChanel>, EventListener<ButtonImageChannel>
{
    public override void OnMMEvent(BERS02UserInputChanel eventType)
    {
        var name = eventType.ObjectName;
        switch (eventType.EventName)
        {
            case BERS02UserInputChanel.Click: Click(name); break;
            case BERS02UserInputChanel.Drag:
                BERS02WordMachineEvent.Post(Events.Drag, new BERS02WordMachineDragStateEventData(name));
                break;
            case BERS02UserInputChanel.DragDone:
                BERS02WordMachineEvent.Post(Events.DragDone, new BERS02WordMachineDragDoneStateEventData(name));
                break;
            case BERS02UserInputChanel.UnDrag:
                BERS02WordMachineEvent.Post(Events.Guiding, BERS02UserInputChanel.UnDrag);
                break;
        }
    }

    public void OnMMEvent(ButtonImageChannel eventType)
    {
        DebugPivran.Log(() => "listenner ButtonImageChannel");
        Click("CLICK_IMAGE_QUESTION");
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        this.ObserverStartListening<ButtonImageChannel>();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        this.ObserverStopListening<ButtonImageChannel>();
    }

    static void Click(string name) =>
        BERS02WordMachineEvent.Post(Events.Click, new BERS02WordMachineClickStateEventData(name));
}
