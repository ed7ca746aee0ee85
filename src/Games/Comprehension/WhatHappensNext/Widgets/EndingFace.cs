namespace Pivran.Game.WhatHappenNext;

/// <summary>An ending as a picture with a caption, or in words alone if it has no picture.</summary>
public sealed class EndingFace : Component
{
    [Scene] PictureFrame picture;
    [Scene] Text caption, words;

    public void Show(Answer ending)
    {
        var hasPicture = ending.ImageAnswer is not null;
        picture.Sprite = ending.ImageAnswer;
        picture.Owner.SetActive(hasPicture);
        caption.Value = hasPicture ? ending.TextAnswer : "";
        words.Value = hasPicture ? "" : ending.TextAnswer;
    }
}
