namespace Pivran.Manager.Story.Shared;

public enum AudioRecordButtonState { Disabled, ReadyToPlay, Completed }

/// <summary>Opens the story for speaking.</summary>
public sealed class AudioRecordButton : TaskButton
{
    public void SetState(AudioRecordButtonState state) =>
        Show(isEnabled: state != AudioRecordButtonState.Disabled, isCompleted: state == AudioRecordButtonState.Completed);

    public void SetEnabled(bool isEnabled) => Show(isEnabled, isCompleted: false);
}
