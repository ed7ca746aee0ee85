using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.JumbledWords;

/// <summary>A word on a cloth.</summary>
public sealed class WordColorController : DragPiece
{
    const float RestingScale = 0.7f, CaptionScale = 0.5f, CaptionHeight = -69, FlightSeconds = 0.5f, PulseSeconds = 0.3f;
    const int MaxLoop = 3;

    static readonly Color Red = new(1, 0, 0);

    [Scene] Text textWord;
    [Scene] AudioClip audioDrag;

    /// <summary>All that is seen of it.</summary>
    [Scene] SceneObject cloth;

    /// <summary>Shown while it hangs on the line.</summary>
    [Scene] SceneObject peg;

    Tween? scaleTween;

    /// <summary>It is back in a slot, for good.</summary>
    public bool IsMatch { get; private set; }

    /// <summary>It pulses to draw the eye.</summary>
    public bool IsScale => scaleTween is { IsActive: true };

    /// <summary>Enlarges its cloth while it lies on its spot, where there is more room than on the line.</summary>
    public float RestingZoom { get; set; } = 1;

    /// <summary>Its width while it lies on its spot.</summary>
    public float RestingWidth => Owner.Width * RestingScale * RestingZoom;

    public string GetTextWord() => textWord.Value;

    public void SetTextWord(string word, float fontSize)
    {
        textWord.Value = word;
        textWord.FontSize = fontSize;
        IsChosen = true;
    }

    public void SetColorRed() => SetColorRandom(Red);

    public void SetColorBlack() => SetColorRandom(Color.Black);

    public void SetColorRandom(Color color) => textWord.Color = color;

    public void PopUpAt(SceneObject spot)
    {
        peg.SetActive(false);
        cloth.Scale = new(RestingZoom);
        Owner.Scale = Vector2.Zero;
        Owner.Position = Home = spot.Position;
        Owner.SetActive(true);
        Owner.ScaleTo(RestingScale, FlightSeconds).Eased(Ease.OutBack);
    }

    public void HangAt(Vector2 position)
    {
        IsMatch = true;
        SetColorRed();
        IsOpen = false;
        IsChosen = true;
        Owner.Position = position;
        peg.SetActive(true);
    }

    /// <summary>The word makes room for its picture on the cloth.</summary>
    public Tween ShrinkToCaption()
    {
        textWord.Owner.MoveLocalYTo(CaptionHeight, 0.3f);
        return textWord.Owner.ScaleTo(CaptionScale, 0.3f);
    }

    /// <summary>Flies back to its spot. False when the child has caught it on the way.</summary>
    public async Task<bool> ResetPosition(CancellationToken cancel)
    {
        if (!await ReturnHome(FlightSeconds, cancel, Ease.OutBack) || IsHeld) return false;
        Owner.Scale = new(RestingScale);
        cloth.Scale = new(RestingZoom);
        return true;
    }

    public void StartScaleAnimation()
    {
        var pulses = new Sequence();
        for (var loop = 0; loop < MaxLoop; loop++)
        {
            pulses.Then(Owner.ScaleTo(0.9f, PulseSeconds).Eased(Ease.InOutSine));
            pulses.Then(Owner.ScaleTo(0.6f, PulseSeconds).Eased(Ease.InOutSine));
        }

        scaleTween = pulses.For(Owner).OnComplete(() => Owner.Scale = new(RestingScale));
    }

    public void StopScaleAnimation()
    {
        scaleTween?.Kill();
        Owner.Scale = new(IsHeld ? 1 : RestingScale);
    }

    protected override void OnPickUp()
    {
        Owner.Scale = cloth.Scale = Vector2.One;
        ObserverManager.TriggerEvent(new WordChannel(WordChannel.Type.DragStart, this));
        PlayAudioHelper.PlayAudio(audioDrag, isShareAudioSource: true);
    }

    protected override void OnDrop()
    {
        SoundCommand.Play(SoundChannel.STOP_SOUND, null);
        ObserverManager.TriggerEvent(new WordChannel(WordChannel.Type.DragEnd, this));
    }
}
