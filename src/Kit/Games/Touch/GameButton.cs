using Pivran.Game.Helper;

/// <summary>A button that the game opens and closes: a speaker, Next, an answer.</summary>
[Requires(typeof(Button))]
public abstract class GameButton : Touchable
{
    [Scene] AudioClip? tapSound;

    /// <summary>Comes only while the button is open. Most games raise their answer channel here.</summary>
    protected abstract void OnClick();

    protected override void OnWake()
    {
        base.OnWake();
        Owner.Require<Button>().Clicked += Click;
    }

    private protected virtual void Click()
    {
        if (tapSound is not null) PlayAudioHelper.PlayAudio(tapSound);
        OnClick();
    }
}
