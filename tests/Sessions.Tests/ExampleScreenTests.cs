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

    [Theory]
    [InlineData(true, "StoryDetail was entered with nonsense")]
    [InlineData(false, "A planted error")]
    public void A_state_that_fails_says_so_and_leaves_nothing_behind(bool getsNonsense, string told)
    {
        stage.App.Add(StateName.StoryDetail, () => getsNonsense ? new GreetingState() : new FailingState());

        ObserverManager.TriggerEvent(new StateChannel(StateName.StoryDetail, StateStatus.Start, "nonsense"));
        stage.TapWhenThere("OkButton");

        ArriveAtShelves();
        Assert.Null(World.Find<GreetingScreenController>());
        Assert.Single(stage.Errors, error => error.Contains(told));
    }

    /// <summary>Its update fails as soon as the child sees the screen.</summary>
    sealed class FailingState : ContentState
    {
        GreetingScreenController? screen;

        public override void OnUpdate()
        {
            if (screen is not null)
                throw new InvalidOperationException("A planted error");
        }

        protected override async Task Visit(object? data, CancellationToken visit)
        {
            var created = await CreateScreen<GreetingScreenController>("Greeting", visit);
            Screens.ShowScreen(created, new GreetingData("Mimi"));
            screen = created;
        }

        protected override void ResetState() => Discard(ref screen);
    }
}
