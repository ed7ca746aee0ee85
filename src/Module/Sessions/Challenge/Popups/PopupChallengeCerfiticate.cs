using Pivran.Support;
using Pivran.User;

namespace Pivran.Manager.ReadingChallenge;

public sealed class PopupChallengeCerfiticate : PopupBase
{
    [Scene] Button buttonClose;
    [Scene] Text nameText;

    public override string ScreenKey => "tarnel_popup_challenge_certificate";

    protected override void OnStart()
    {
        buttonClose.Clicked += Close;
        nameText.Value = UserData.ProfileName;
    }
}
