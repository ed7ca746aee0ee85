/*
 * Cheers, greets the child by name and offers the claim form. CashbackButton marks this popup as
 * shown just before opening it. The text listens for string changes from OnStart until OnDestroy.
 */
using Pivran.Game.Helper;
using Pivran.Localization.SmartString;
using Pivran.Tracking;
using Pivran.User;

namespace Pivran.Manager.Home;

/// <summary>Shown once, on the day that wins the challenge.</summary>
public sealed class PopupCashbackCompleted : CashbackPopup
{
    [Scene] TrackableButton claimButton;
    [Scene] LocalizedSmartString localizedContentText;
    [Scene] AudioClip cheer;

    protected override string LogName => nameof(PopupCashbackCompleted);

    protected override void OnStart()
    {
        PlayAudioHelper.PlayAudio(cheer);
        OfferClaim(claimButton, isShown: true);
        // Set before the listening starts, so that the first text already has the name.
        localizedContentText.SetArguments(new() { ["name"] = UserData.ProfileName });
        localizedContentText.AddEventStringChanged();
    }

    protected override void OnDestroy() => localizedContentText.RemoveEventStringChanged();
}
