namespace PivranBase.EndGame;

/// <summary>One of the celebrations that the widget chooses from.</summary>
public abstract class EndGameScenarioHandler : Component
{
    public abstract void PlayAnimation(Action? onStart, Action? onComplete);

    public abstract void SetActive(bool isActive);
}
