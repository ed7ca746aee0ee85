namespace Pivran.Game.WhatHappenNext;

/// <summary>An ending in words, with its picture before them if it has one.</summary>
public sealed class EndingFace : Component
{
    const float Margin = 26, Gap = 8;

    [Scene] Text words;
    [Scene] Image picture;

    public void Show(Answer ending)
    {
        var hasPicture = ending.ImageAnswer is not null;
        words.Value = ending.TextAnswer;
        words.Owner.Width = Owner.Width - 2 * Margin - (hasPicture ? picture.Owner.Width + Gap : 0);
        picture.Sprite = ending.ImageAnswer;
        picture.Owner.SetActive(hasPicture);
    }
}
