using PivranBase.Observer;

namespace Pivran.Game.BEGV05Card;

/// <summary>A playing card. It starts face up and not playable, and turns by mirroring its width.</summary>
public sealed class BEGV05Card : GameButton
{
    [Scene] Image content, cardBack;
    [Scene] SceneObject face, sides;
    [Scene] SkeletonGraphic firework;

    /// <summary>A found pair never turns back, so the cards that lie face down are those that can be played.</summary>
    public bool IsPlayable { get; private set; }

    public AudioClip? AudioContent { get; private set; }

    public void SetContent(BEGV05WordData word)
    {
        content.Sprite = word.ImageContent;
        AudioContent = word.AudioContent;
        Owner.Name = word.CardName;
        IsChosen = !IsPlayable;
    }

    public void SetTheme(BEGV05CardTheme theme)
    {
        cardBack.Sprite = theme.CardBack;
        Owner.Require<Image>().Color = theme.CardColor;
    }

    public void Flip(float duration)
    {
        IsPlayable = !IsPlayable;
        IsChosen = !IsPlayable;
        face.SetActive(!IsPlayable);
        cardBack.Owner.SetActive(IsPlayable);

        // The sides are mirrored once more within the card, so that no picture is ever seen the wrong way round.
        foreach (var part in (SceneObject[])[Owner, sides])
        {
            part.KillTweens();
            part.ScaleXTo(IsPlayable ? -1 : 1, duration);
        }
    }

    public Task PlayFirework(string animation, CancellationToken cancel)
    {
        Owner.MoveToFront();
        firework.Owner.SetActive(true);
        return firework.Perform(animation, cancel);
    }

    protected override void OnClick() =>
        ObserverManager.TriggerEvent(new BEGV05UserInputChannel(BEGV05UserInputChannel.ButtonClick, this));
}
