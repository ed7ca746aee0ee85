namespace Pivran.Game.StoryElement;

/// <summary>The book's two layouts, each with its slots in the order of their numbers.</summary>
public sealed class ListTargetAnswerController : Component
{
    [Scene] List<TargeAnswerController> listTargetFive, listTargetFour;

    public List<TargeAnswerController> CurrentTargetAnswers { get; private set; } = [];

    public void SetActiveListTarget(int count)
    {
        CurrentTargetAnswers = count == 5 ? listTargetFive : listTargetFour;
        foreach (var slot in CurrentTargetAnswers) slot.Owner.SetActive(true);
    }

    public void SetAudioForListTarget(List<ConfigAnswer> cards)
    {
        foreach (var (slot, card) in CurrentTargetAnswers.Zip(cards)) slot.AudioData = card.AudioAnswer;
    }

    /// <summary>Grows one slot after another, with a pause after each.</summary>
    public async Task PlayScaleAnimationEachTarget(float seconds, int pauseMilliseconds, CancellationToken cancel)
    {
        if (CurrentTargetAnswers is []) DebugPivran.LogError(() => "TargetAnswers not initialized");
        foreach (var slot in CurrentTargetAnswers)
        {
            slot.Owner.ScaleTo(1, seconds).Eased(Ease.OutBack);
            await Wait.Milliseconds(pauseMilliseconds, cancel);
        }
    }

    public void PlayAnimTitleForAllTargets(string name) => CurrentTargetAnswers.ForEach(slot => slot.SetAnimTitle(name));

    public TargeAnswerController GetTargetAnswerByIndex(int index) => CurrentTargetAnswers.First(slot => slot.Index == index);

    public void HandleIsEnableTargetAnswer(bool isEnabled) => CurrentTargetAnswers.ForEach(slot => slot.IsEnable = isEnabled);

    public void SetIsOnClickForTargetAnswers() => CurrentTargetAnswers.ForEach(slot => slot.IsOnclick = true);
}
