using System.Globalization;
using Pivran.Course;
using Pivran.Game.Helper;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Manager.Home;

/// <summary>
/// The name and the picture of the child who is here; without a picture, the name's first letter. A child without a name has no plate.
/// </summary>
public sealed class ProfileBadge : Component, EventListener<ProfileChangedEvent>, EventListener<ProfileUpdateEvent>
{
    [Scene] Text childName;
    [Scene] Text initial;
    [Scene] Image portrait;
    [Scene] SceneObject plate;

    string shownPath = "";

    public void OnMMEvent(ProfileChangedEvent change) => Show();

    public void OnMMEvent(ProfileUpdateEvent update) => Show();

    protected override void OnEnable()
    {
        this.ObserverStartListening<ProfileChangedEvent>();
        this.ObserverStartListening<ProfileUpdateEvent>();
        Show();
    }

    protected override void OnDisable()
    {
        this.ObserverStopListening<ProfileChangedEvent>();
        this.ObserverStopListening<ProfileUpdateEvent>();
    }

    void Show()
    {
        childName.Value = UserData.ProfileName.Trim();
        plate.SetActive(childName.Value != "");
        initial.Value = StringInfo.GetNextTextElement(childName.Value).ToUpperInvariant();
        if (shownPath == UserData.AvatarPath && portrait.Owner.ActiveSelf)
            return;

        portrait.Owner.SetActive(false);
        ShowPortrait(shownPath = UserData.AvatarPath).Forget();
    }

    /// <summary>The host names a picture on the web, or one of the program's own by its address.</summary>
    async Task ShowPortrait(string path)
    {
        var picture = ImageHelper.IsFullUrl(path) ? new Sprite(await ImageHelper.GetImageAsync(path))
            : Catalogue.HasKey(path) ? await Catalogue.LoadAsync<Sprite>(path)
            : null;
        if (picture is null || path != shownPath || this.IsMissing())
            return;

        portrait.Sprite = picture;
        portrait.Owner.SetActive(true);
    }
}
