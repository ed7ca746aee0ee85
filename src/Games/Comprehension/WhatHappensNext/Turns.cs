namespace Pivran.Game.WhatHappenNext;

/// <param name="ListAnswer">The right ending, then the wrong one.</param>
public sealed record Turn(Sprite? ImageQuestion, AudioClip? AudioQuestion, string Question, List<Answer> ListAnswer);

/// <param name="ImageAnswer">For a child who cannot read yet; not every ending has one.</param>
public sealed record Answer(string TextAnswer, Sprite? ImageAnswer, AudioClip? AudioAnswer, bool IsCorrect);

public sealed record IntroData(Turn Turn);
