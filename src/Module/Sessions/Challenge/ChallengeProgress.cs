namespace Pivran.Manager.ReadingChallenge;

/// <summary>Which stories of the challenge a child has completed and which gifts that has opened, by their indexes.</summary>
public sealed class ChallengeProgress
{
    public List<int> completedStoryIndices { get; } = [];
    public List<int> openedGiftIndices { get; } = [];

    public bool IsStoryCompleted(int storyIndex) => completedStoryIndices.Contains(storyIndex);

    public void CompleteStory(int storyIndex)
    {
        if (!IsStoryCompleted(storyIndex))
            completedStoryIndices.Add(storyIndex);
    }

    public int GetCompletedStoriesCount() => completedStoryIndices.Count;

    public int GetOpenedGiftsCount() => openedGiftIndices.Count;

    public bool IsGiftOpened(int giftIndex) => openedGiftIndices.Contains(giftIndex);

    /// <summary>The arguments of a label that counts the gifts, such as "2/6".</summary>
    public Dictionary<string, object?> GiftLabelArguments() =>
        new() { ["number"] = $"{GetOpenedGiftsCount()}/{ChallengeController.TOTAL_GIFTS}" };
}
