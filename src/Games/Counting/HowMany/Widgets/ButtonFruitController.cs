using PivranBase.Observer;

namespace Pivran.Game.HowMany;

/// <summary>One picture on the cloth, or the transparent template of them all.</summary>
public sealed class ButtonFruitController : GameButton
{
    const float LargestSide = 190, ShareOfRoom = 0.88f, ShareOfLeeway = 0.8f, MostTurn = 13;

    [Scene] Image imageFruit;

    /// <summary>The word for its kind of thing.</summary>
    public AudioClip? AudioFruit { get; set; }

    protected override bool CanBeCarried => true;

    public ButtonFruitController CreateInstance(SceneObject parent)
    {
        var copy = this.Copy(parent);
        copy.Owner.SetActive(true);
        return copy;
    }

    public void SetImageFruit(Sprite? sprite) => imageFruit.Sprite = sprite;

    /// <summary>Lays the picture down somewhere in its part of the cloth, a little turned, as on a picnic.</summary>
    public void LieIn(Vector2 room)
    {
        var side = Math.Min(ShareOfRoom * Math.Min(room.X, room.Y), LargestSide);
        var leeway = ShareOfLeeway * (room - new Vector2(side)) / 2;
        var picture = imageFruit.Owner;
        picture.Scale = new(side / Owner.Width);
        picture.LocalPosition = leeway * new Vector2(Chance.Range(-1f, 1f), Chance.Range(-1f, 1f));
        picture.Rotation = Chance.Range(-MostTurn, MostTurn);
    }

    public void Fade(float alpha) => imageFruit.FadeTo(alpha, 0.1f).Eased(Ease.Linear);

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.Click, this));
}
