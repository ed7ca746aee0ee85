using Pivran.Course;
using Pivran.Tools.Widgets;
using PivranBase.Observer;

namespace Pivran.Sessions.Tests;

public sealed class ExampleScreenTests : HomesTest
{
    /// <summary>It takes another state's place, since the app has none of its own for it.</summary>
    [Fact]
    public void The_example_of_the_documents_opens_with_its_data_and_leads_back()
    {
        stage.App.Add(StateName.StoryDetail, () => new GreetingState());

        ObserverManager.TriggerEvent(new StateChannel(StateName.StoryDetail, StateStatus.Start, new GreetingData("Mimi")));
        stage.Until(() => stage.CanTap("Play"));
        Assert.Contains("Mimi", stage.Shown("Hello").Require<Text>().Value);

        stage.Tap("Play");
        ArriveAtShelves();
        Assert.Null(World.Find<GreetingScreenController>());
        stage.ExpectNoErrors();
    }
}
