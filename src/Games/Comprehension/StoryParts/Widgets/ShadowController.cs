using PivranBase.Observer;

namespace Pivran.Game.StoryElement;

/// <summary>The dimming layer behind an enlarged picture.</summary>
public sealed class ShadowController : Component, IPressHandler
{
    public void OnPress(PointerEvent pointer) => ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.ClickShadow));
}
