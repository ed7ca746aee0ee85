using Pivran.Game.Helper;
using Pivran.Support.NativeBridge.Events;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Manager.Story.Shared;

/// <summary>The journey's tune. Like the music of the homes, it plays if the parent allows it and the module is shown.</summary>
sealed class JourneyMusic(AudioClip tune)
    : EventListener<BackgroundMusicSettingChangedEvent>, EventListener<TarnelVisibilityChangedEvent>
{
    bool isVisible;

    public void Begin()
    {
        isVisible = true;
        this.ObserverStartListening<BackgroundMusicSettingChangedEvent>();
        this.ObserverStartListening<TarnelVisibilityChangedEvent>();
        PlayIfAllowed();
    }

    public void End()
    {
        this.ObserverStopListening<BackgroundMusicSettingChangedEvent>();
        this.ObserverStopListening<TarnelVisibilityChangedEvent>();
        SoundManager.Existing?.StopMusic(owner: this);
    }

    public void OnMMEvent(BackgroundMusicSettingChangedEvent setting) => PlayIfAllowed();

    public void OnMMEvent(TarnelVisibilityChangedEvent visibility)
    {
        isVisible = visibility.IsVisible;
        PlayIfAllowed();
    }

    void PlayIfAllowed()
    {
        if (isVisible && UserData.User.BgMusicVisible)
            SoundManager.Existing?.PlayMusic(tune, owner: this);
        else
            SoundManager.Existing?.StopMusic(owner: this);
    }
}
