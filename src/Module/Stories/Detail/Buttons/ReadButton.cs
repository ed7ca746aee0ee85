namespace Pivran.Manager.Story.Shared;

public enum ReadButtonState { Disabled, ReadyToPlay, Completed }

/// <summary>Opens the story.</summary>
public class ReadButton : TaskButton
{
    public void SetState(ReadButtonState state) =>
        Show(isEnabled: state != ReadButtonState.Disabled, isCompleted: state == ReadButtonState.Completed);
}
