using Newtonsoft.Json.Linq;
using Pivran.Course;
using Pivran.Manager.Story.Shared;

namespace Pivran.Sessions.Tests;

public sealed class ResultTests
{
    [Fact]
    public void A_page_scores_the_average_of_the_blocks_that_were_recorded()
    {
        var scores = StoryEvent.CaculatorSocre(new() { [2] = [new(80, null), null, new(65, null)], [0] = [null], [1] = [] });

        Assert.Equal(["2 72.5", "0 0", "1 0"], JArray.Parse(scores!).Select(page => $"{page["page_num"]} {page["score"]}"));
        Assert.Null(StoryEvent.CaculatorSocre([]));
    }

    [Theory]
    [InlineData(StoryMode.Reading, false, false, false, false)]
    [InlineData(StoryMode.Reading, true, true, false, false)]
    [InlineData(StoryMode.Playing, false, true, false, false)]
    [InlineData(StoryMode.Playing, true, true, true, false)]
    [InlineData(StoryMode.Speaking, false, true, true, false)]
    [InlineData(StoryMode.SpeakingWithoutNarration, true, true, true, true)]
    public void On_the_journey_a_later_task_shows_the_earlier_ones_as_done_and_takes_none_back(
        StoryMode mode, bool isCompleted, bool listening, bool practicing, bool speaking)
    {
        var visit = new StoryEndData("1", "1", mode, false, 1, 1, isCompleted);

        Assert.Equal(new(listening, practicing, speaking), default(StoryTasks).After(visit));
        Assert.True(new StoryTasks(true, true, true).After(visit).AreAllDone);
    }
}
