namespace Pivran.Game.WhatHappenNext;

/// <summary>The landscape, which is seen from close by until the television has taken its place.</summary>
public sealed class BackgroundController : Component
{
    public void Scale(float scale, float seconds) => Owner.ScaleTo(scale, seconds).Eased(Ease.Linear);
}
