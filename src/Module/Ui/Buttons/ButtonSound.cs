using PivranBase.Observer;

namespace Pivran.Ui;

/// <summary>Lets a tap on its button be heard.</summary>
public sealed class ButtonSound : Component, IClickHandler
{
    [Scene] AudioClip sound;

    public void OnClick(PointerEvent pointer)
    {
        if (Owner.Get<Control>() is not { IsUsable: false })
            SoundCommand.Play(SoundChannel.PLAY_SOUND_NEW_OBJECT, sound);
    }
}
