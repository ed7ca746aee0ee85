using PivranBase.Observer;

namespace Pivran.PivranGo.BERS02WordMachine;

/// <summary>Reports a tap under its object's name.</summary>
public sealed class BERS02Button : GameButton
{
    /// <summary>Off while what it says is spoken.</summary>
    public bool TakesTaps { get; set; } = true;

    protected override void OnClick()
    {
        if (TakesTaps) ObserverManager.TriggerEvent(new BERS02UserInputChanel(BERS02UserInputChanel.Click, Owner.Name));
    }
}
