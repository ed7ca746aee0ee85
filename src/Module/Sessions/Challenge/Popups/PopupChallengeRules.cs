using Pivran.Support;

namespace Pivran.Manager.ReadingChallenge;

public sealed class PopupChallengeRules : PopupBase
{
    [Scene] Button buttonClose;

    protected override void OnStart() => buttonClose.Clicked += Close;
}
