using Pivran.Game.Helper;

/// <summary>A button that the game opens and closes: a speaker, Next, an answer.</summary>
[Requires(typeof(Button))]
public abstract class GameButton : Touchable
{
    [Scene] AudioClip? tapSound;

    Loudspeaker? loudspeaker;

    /// <summary>Whether a press that ends elsewhere taps it, too: young children carry what they choose.</summary>
    protected virtual bool CanBeCarried => false;

    private protected override bool IsInUse => loudspeaker is { IsSpeaking: true };

    /// <summary>Comes only while the button is open. Most games raise their answer channel here.</summary>
    protected abstract void OnClick();

    protected override void OnWake()
    {
        base.OnWake();
        var button = Owner.Require<Button>();
        button.Clicked += Click;
        button.ClicksWhereverReleased = CanBeCarried;
        loudspeaker = Owner.GetInChildren<Loudspeaker>(includeInactive: true);
    }

    private protected virtual void Click()
    {
        if (tapSound is not null) PlayAudioHelper.PlayAudio(tapSound);
        OnClick();
    }
}
