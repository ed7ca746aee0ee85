namespace Pivran.Game.WhatHappenNext;

/// <summary>Shows the game's logo, and then the picture of each turn.</summary>
public sealed class TelevisionController : Component
{
    [Scene] CanvasGroup logoGame;
    [Scene] Image question;

    public AudioClip? AudioQuestion { get; private set; }

    public void SetDataQuestion(Sprite? picture, AudioClip? clip)
    {
        question.Sprite = picture;
        AudioQuestion = clip;
    }

    public void Settle(SceneObject point, float scale, float seconds)
    {
        Owner.ScaleTo(scale, seconds).Eased(Ease.Linear);
        Owner.MoveAnchoredTo(point.AnchoredPosition, seconds).Eased(Ease.Linear);
    }

    public Tween FadeQuestion(float alpha, float seconds) => question.FadeTo(alpha, seconds).Eased(Ease.Linear);

    public Tween FadeLogo(float alpha, float seconds) => logoGame.FadeTo(alpha, seconds).Eased(Ease.Linear);
}
