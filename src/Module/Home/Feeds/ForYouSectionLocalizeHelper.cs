using Pivran.Course;
using Pivran.Localization.SmartString;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Manager.Home;

/// <summary>Writes the child's name into the title of the For You row, and follows when the name is changed.</summary>
public sealed class ForYouSectionLocalizeHelper : Component, EventListener<ProfileUpdateEvent>
{
    [Scene] LocalizedSmartString localizedSmartString;

    public void OnMMEvent(ProfileUpdateEvent update) => ShowName();

    protected override void OnWake()
    {
        ShowName();
        localizedSmartString.AddEventStringChanged();
        this.ObserverStartListening();
    }

    protected override void OnDestroy()
    {
        localizedSmartString.RemoveEventStringChanged();
        this.ObserverStopListening();
    }

    void ShowName() => localizedSmartString.SetArguments(new() { ["name"] = UserData.ProfileName.Trim() });
}
