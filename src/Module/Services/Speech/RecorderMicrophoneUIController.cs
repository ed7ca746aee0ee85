namespace PivranBase.Record;

public enum MicroUIState { Disabled, Waiting, Working, Normal }

/// <summary>The looks of a microphone button.</summary>
public abstract class RecorderMicrophoneUIController : Component
{
    /// <summary>The length of the countdown that is shown while recording.</summary>
    protected float animationDuration = 10;

    public virtual void SetTime(float time) => animationDuration = time;

    public void SetState(MicroUIState state)
    {
        StopAllRoutines();
        switch (state)
        {
            case MicroUIState.Disabled: OnSetDisabledState(); break;
            case MicroUIState.Waiting: OnSetWaitingState(); break;
            case MicroUIState.Working: OnSetWorkingState(); break;
            case MicroUIState.Normal: OnSetNormalState(); break;
        }
    }

    protected abstract void OnSetDisabledState();

    protected abstract void OnSetWorkingState();

    protected abstract void OnSetWaitingState();

    protected abstract void OnSetNormalState();
}
