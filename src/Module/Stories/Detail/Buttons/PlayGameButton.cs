namespace Pivran.Manager.Story.Shared;

public enum PlayGameButtonState { Disabled, ReadyToPlay, Completed }

/// <summary>Opens the story's games.</summary>
public sealed class PlayGameButton : TaskButton
{
    public void SetState(PlayGameButtonState state) =>
        Show(isEnabled: state != PlayGameButtonState.Disabled, isCompleted: state == PlayGameButtonState.Completed);

    public void SetEnabled(bool isEnabled) => Show(isEnabled, isCompleted: false);
}
