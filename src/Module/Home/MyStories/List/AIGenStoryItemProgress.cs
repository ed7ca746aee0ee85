using Pivran.Localization.SmartString;

namespace Pivran.Manager.Home.AIStories;

/// <summary>The strip on the tile of a story that is being made. It glides forwards, and jumps in every other case.</summary>
public sealed class AIGenStoryItemProgress : Component
{
    const float FILL_DURATION = 0.4f;

    [Scene] SceneObject track, fill;
    [Scene] LocalizedSmartString percentText;

    string? shownStoryId;
    float shownProgress01;
    Tween? fillTween;

    /// <param name="progress">In percent.</param>
    public void SetProgress(string storyId, int progress)
    {
        var percent = Math.Clamp(progress, 0, 100);
        var target = percent / 100f;
        fillTween?.Kill();
        if (storyId == shownStoryId && target > shownProgress01)
            fillTween = Tweens.Number(shownProgress01, target, FILL_DURATION, SetFill).For(this);
        else
            SetFill(target);

        shownStoryId = storyId;
        shownProgress01 = target;
        percentText.Show(new() { ["progress"] = percent });
    }

    void SetFill(float share) => fill.Width = track.Width * share;
}
