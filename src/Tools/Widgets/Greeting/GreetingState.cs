using Pivran.Course;
using PivranBase.Observer;

namespace Pivran.Tools.Widgets;

/// <summary>Shows the greeting until the child wants to play.</summary>
public sealed class GreetingState : ContentState, EventListener<ButtonChannel>
{
    GreetingScreenController? screen;

    public void OnMMEvent(ButtonChannel button) => GoBack();

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        ListenDuring<ButtonChannel>(visit, this);
        screen = await CreateScreen<GreetingScreenController>("Greeting", visit);
        Screens.ShowScreen(screen, Expect<GreetingData>(data));
    }

    protected override void ResetState() => Discard(ref screen);
}
