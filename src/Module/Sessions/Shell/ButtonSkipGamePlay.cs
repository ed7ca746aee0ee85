using Pivran.Event;
using Pivran.Support.Cheat;
using PivranBase.Observer;

namespace Pivran.Course;

/// <summary>Lets a tester count a game as played. It shows only while their switch is on.</summary>
public sealed class ButtonSkipGamePlay : Component
{
    [Scene] Button button;

    protected override void OnEnable() => Owner.SetActive(CheatSystem.CheckValue(CheatSystem.KEY_SKIP_ACTIVITY_GAME));

    protected override void OnStart() => button.Clicked += () =>
        ObserverManager.TriggerEvent(new EventChannel(TypeEvent.SkipGame, new LessonEndGameData { ShowAnimationEndGame = true }));
}
