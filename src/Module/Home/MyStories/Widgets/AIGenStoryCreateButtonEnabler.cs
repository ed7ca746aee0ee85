/*
 * Sets a button's look and its taps from the rules in StoryCreation, when it is enabled and at
 * each change of the cached creation status.
 */
using Pivran.Service.Helper;
using PivranBase.Observer;

namespace Pivran.Manager.Home.AIStories;

/// <summary>Dims a create button while no story can be made.</summary>
public sealed class AIGenStoryCreateButtonEnabler : Component, EventListener<AIGenStoryCreationStatusChangedChannel>
{
    const float DimmedAlpha = 0.3f;

    [Scene] CanvasGroup canvasGroup;

    public void RefreshFromCache() => ApplyButtonState(StoryCreation.IsPossible, StoryCreation.TakesTaps);

    /// <summary>
    /// Ties the taps to the look, for callers with a single answer.
    /// </summary>
    public void ApplyButtonState(bool enabled) => ApplyButtonState(enabled, clickable: enabled);

    /// <summary>
    /// The two are set apart because a button dimmed once the day's stories are used up must still
    /// take the tap that explains why.
    /// </summary>
    public void ApplyButtonState(bool enabled, bool clickable)
    {
        canvasGroup.Alpha = enabled ? 1 : DimmedAlpha;
        canvasGroup.Interactable = canvasGroup.BlocksTouches = clickable;
    }

    public void OnMMEvent(AIGenStoryCreationStatusChangedChannel change) => RefreshFromCache();

    protected override void OnWake() => this.ListenWhileAlive<AIGenStoryCreationStatusChangedChannel>();

    protected override void OnEnable() => RefreshFromCache();
}
