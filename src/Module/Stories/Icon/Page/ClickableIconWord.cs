using Pivran.Game.Helper;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.IconStory;

/// <summary>A picture inside the text. A tap says its word and shows it written; the next tap hides the word again.</summary>
public sealed class ClickableIconWord : Component, IClickablePageElement
{
    const float TEXT_SCALE_FACTOR = 0.7f, ANIMATION_DURATION = 0.5f;

    [Scene] SceneObject iconContainer;
    [Scene] Image iconImage;
    [Scene] Text text;
    [Scene] CanvasGroup textCanvasGroup;
    [Scene] BoxShape boxShape, wordShape;

    Word? wordData;
    Vector2 initialIconScale;
    Look look;

    enum Look { Picture, Turning, Word }

    public int ZOrder => 100;

    public bool TakesTaps
    {
        get => boxShape.Enabled;
        set
        {
            boxShape.Enabled = value;
            SetLook(look);
        }
    }

    public bool HasPicture => iconImage.Sprite is not null;

    /// <summary>To be called once, on a fresh copy. The picture stands on the bottom of its box, not distorted.</summary>
    public void Initialize(IconWord iconWord, float scale)
    {
        wordData = iconWord.Word;
        text.Value = iconWord.Word.Text;
        initialIconScale = iconImage.Owner.Scale;

        var box = new Vector2(iconWord.Width, iconWord.Height) * scale;
        boxShape.Size = iconContainer.Size = box;
        iconImage.Sprite = iconWord.IconSprite;
        iconImage.Enabled = iconWord.IconSprite is not null;
        var native = iconWord.IconSprite?.Size ?? Vector2.One;
        iconImage.Owner.Size = native * Math.Min(box.X / native.X, box.Y / native.Y);
        iconImage.Owner.AnchoredPosition = iconImage.Owner.AnchoredPosition with { Y = iconImage.Owner.Height / 2 };
        ResetState();
    }

    public void HandleClick()
    {
        if (look == Look.Picture) TurnToWord();
        else if (look == Look.Word) TurnToPicture();
    }

    /// <summary>Shows the picture alone, unless it is turning just now.</summary>
    public void ResetState()
    {
        if (look == Look.Turning) return;
        iconImage.Owner.Scale = initialIconScale;
        textCanvasGroup.Alpha = 0;
        SetLook(Look.Picture);
    }

    /// <summary>Does nothing: the icon book gives pictures in the text the tap first, with <see cref="HandleClick"/>.</summary>
    public void TriggerClick(Vector2 position) { }

    void TurnToWord()
    {
        if (wordData?.MainAudio is { } voice) PlayAudioHelper.PlayAudio(voice, isShareAudioSource: true);
        Turn(Look.Word, new Sequence()
            .Then(iconImage.Owner.ScaleTo(initialIconScale * TEXT_SCALE_FACTOR, ANIMATION_DURATION).Eased(Ease.InBack))
            .Then(textCanvasGroup.FadeTo(1, ANIMATION_DURATION)));
    }

    void TurnToPicture() => Turn(Look.Picture, new Sequence()
        .Then(textCanvasGroup.FadeTo(0, ANIMATION_DURATION))
        .Then(iconImage.Owner.ScaleTo(initialIconScale, ANIMATION_DURATION).Eased(Ease.OutBack)));

    void Turn(Look to, Sequence movement)
    {
        SetLook(Look.Turning);
        movement.For(this).OnComplete(() => SetLook(to));
    }

    /// <summary>While the word shows it takes taps too, or they would go to the thing that it hangs over.</summary>
    void SetLook(Look value)
    {
        look = value;
        wordShape.Enabled = TakesTaps && look != Look.Picture;
    }
}
