using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.Tests;

public sealed class ReadingAudioTrackerTests
{
    readonly ReadingAudioTracker tracker = new();

    public ReadingAudioTrackerTests() => tracker.Initialize(new(), totalPages: 8);

    [Theory]
    [InlineData(1, 12)]
    [InlineData(3, 38)]
    [InlineData(5, 62)]
    public void The_share_heard_rounds_halves_to_even(int pagesHeard, int percent)
    {
        for (var page = 0; page < pagesHeard; page++) tracker.RegisterPageBlocks(page, totalBlocks: 0);

        Assert.Equal(percent, tracker.GetAudioCompletionPercentage(8));
    }

    [Fact]
    public void A_page_is_complete_when_each_of_its_own_blocks_was_heard_on_any_visit()
    {
        tracker.MarkBlockAudioComplete(0, 0);
        tracker.RegisterPageBlocks(0, 2);
        tracker.MarkBlockAudioComplete(0, 0);
        tracker.MarkBlockAudioComplete(0, 2);
        Assert.False(tracker.IsPageAudioComplete(0));

        tracker.RegisterPageBlocks(0, 2);
        tracker.MarkBlockAudioComplete(0, 1);
        Assert.True(tracker.IsPageAudioComplete(0));
    }
}
