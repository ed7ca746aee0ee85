using Pivran.Config;
using Pivran.Course;
using Pivran.Manager.Story.Shared;

namespace Pivran.Sessions.Tests;

public sealed class MusicTests : HomesTest
{
    static bool JourneyTunePlays => Sounding.Contains("journey");

    [Fact]
    public void The_switch_silences_the_homes_and_the_journey_also_after_a_restart()
    {
        stage.Until(() => Sounding.Contains("theme"));
        program.Host.OpenSettings();
        stage.TapWhenThere("music");
        stage.Tap("CloseSettings");
        stage.Advance(1);
        ArriveAtShelves();
        stage.Advance(1);
        Assert.DoesNotContain("theme", Sounding);

        program.Boot();
        ArriveAtShelves();
        stage.Advance(1);
        Assert.DoesNotContain("theme", Sounding);
        OpenJourney();
        Assert.False(JourneyTunePlays);
    }

    [Theory]
    [InlineData("tarnel_visible")]
    [InlineData("change_bg_music")]
    public void The_journeys_tune_stops_and_comes_back_with(string message)
    {
        OpenJourney();
        Assert.True(JourneyTunePlays);

        foreach (var visible in new[] { false, true })
        {
            program.Host.Line.Send(message, new { visible });
            stage.Advance(0.2);
            Assert.Equal(visible, JourneyTunePlays);
        }
    }

    void OpenJourney()
    {
        Download(WithGames);
        GoTo("home_story", StateName.HomeStory);
        StoryConfig.SetStoryNewTransection(true);
        OpenDetail(WithGames);
        stage.Until(() => World.Find<StoryTransectionController>() is not null);
        stage.Advance(0.5);
    }
}
