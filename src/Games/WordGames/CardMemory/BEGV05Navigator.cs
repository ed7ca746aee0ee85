using Pivran.XQ5;

namespace Pivran.Game.BEGV05Card;

/// <summary>Its turn is the number of pairs found.</summary>
public sealed class BEGV05Navigator : RoutedNavigator
{
    public override (string State, object? Data) GetData(Adapter adapter, string eventName, object? eventData) => eventName switch
    {
        GameEvent.StartInit => (eventName, adapter.GetData<BEGV05InitStateData>(turn)),
        GameEvent.FinishInit => (eventName, adapter.GetData<BEGV05IntroStateData>(turn)),
        GameEvent.FinishIntro or GameEvent.ClickingDone or GameEvent.ChooseWrongDone => (GameEvent.Afk, eventData),
        GameEvent.ChooseCorrectDone => (AdvanceTurn(adapter) ? GameEvent.Afk : GameEvent.StartReview, null),
        GameEvent.StartGuiding or GameEvent.Click => (eventName, eventData),
        GameEvent.MatchingDone => (((CardPair)eventData!).IsMatch ? GameEvent.ChooseCorrect : GameEvent.ChooseWrong, eventData),
        GameEvent.FinishReview => SilenceAndEnter(eventName),
        _ => Stay,
    };
}
