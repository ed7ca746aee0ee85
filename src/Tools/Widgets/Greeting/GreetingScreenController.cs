using Pivran.Course;
using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Tools.Widgets;

public sealed record GreetingData(string Child);

/// <summary>Greets a child by name.</summary>
public sealed class GreetingScreenController : ScreenServiceController<GreetingData>
{
    [Scene] Text hello;

    protected override void OnShow(GreetingData greeting) =>
        hello.Value = string.Format(Languages.Read("greeting.hello")!, greeting.Child);

    void Leave() => ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.GotoHome));
}
