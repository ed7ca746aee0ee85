using PivranBase.Observer;

namespace Pivran.Game.HowMany;

/// <summary>One picture on the cloth, or the transparent template of them all.</summary>
public sealed class ButtonFruitController : GameButton
{
    const float LargestScale = 1.9f;

    [Scene] Image imageFruit;

    /// <summary>The word for its kind of thing.</summary>
    public AudioClip? AudioFruit { get; set; }

    public ButtonFruitController CreateInstance(SceneObject parent)
    {
        var copy = this.Copy(parent);
        copy.Owner.SetActive(true);
        return copy;
    }

    public void SetImageFruit(Sprite? sprite) => imageFruit.Sprite = sprite;

    /// <summary>Among few things the picture reaches beyond its cell, into the gaps around it.</summary>
    public void GrowInto(Vector2 room) =>
        imageFruit.Owner.Scale = new(Math.Clamp(0.9f * Math.Min(room.X, room.Y) / Owner.Width, 1, LargestScale));

    public void Fade(float alpha) => imageFruit.FadeTo(alpha, 0.1f).Eased(Ease.Linear);

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.Click, this));
}
