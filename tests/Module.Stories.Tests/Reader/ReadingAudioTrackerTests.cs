using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.Tests;

public sealed class ReadingAudioTrackerTests
{
    readonly ReadingAudioTracker tracker = new() { IsActivityPageChecker = page => page == 7 };

    public ReadingAudioTrackerTests() => tracker.Initialize(new(), totalPages: 8);

    [Theory]
    [InlineData(1, false, 12)]
    [InlineData(3, false, 38)]
    [InlineData(5, false, 62)]
    [InlineData(7, true, 100)]
    public void The_share_heard_rounds_halves_to_even(int pagesHeard, bool excludesActivities, int percent)
    {
        for (var page = 0; page < pagesHeard; page++) tracker.RegisterPageBlocks(page, totalBlocks: 0);

        Assert.Equal(percent, tracker.GetAudioCompletionPercentage(8, excludesActivities));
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

    [Fact]
    public void An_activity_page_neither_counts_as_skipped_nor_forgives_a_skip()
    {
        foreach (var page in new[] { 5, 6, 7 }) tracker.OnPageFlipped(page, wasAudioComplete: false);
        Assert.False(tracker.ShouldShowSkipWarning());

        tracker.OnPageFlipped(6, wasAudioComplete: false);
        Assert.True(tracker.ShouldShowSkipWarning());
    }
}
