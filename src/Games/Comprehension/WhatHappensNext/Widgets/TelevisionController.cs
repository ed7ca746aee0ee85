namespace Pivran.Game.WhatHappenNext;

/// <summary>Shows the game's logo, and then the picture of each turn.</summary>
public sealed class TelevisionController : Component
{
    [Scene] CanvasGroup logoGame;
    [Scene] Image question;

    public AudioClip? AudioQuestion { get; private set; }

    public void SetDataQuestion(Sprite? picture, AudioClip? clip)
    {
        question.Owner.Require<PictureFrame>().Sprite = picture;
        AudioQuestion = clip;
    }

    public void Scale(float scale, float seconds) => Owner.ScaleTo(scale, seconds).Eased(Ease.Linear);

    public void Move(Vector2 place, float seconds) => Owner.MoveAnchoredTo(place, seconds).Eased(Ease.Linear);

    public Tween FadeQuestion(float alpha, float seconds) => question.FadeTo(alpha, seconds).Eased(Ease.Linear);

    /// <summary>Fades the logo.</summary>
    public Tween Fade(float alpha, float seconds) => logoGame.FadeTo(alpha, seconds).Eased(Ease.Linear);
}
