namespace Pivran.Game.WhatHappenNext;

/// <param name="ListAnswer">The right ending, then the wrong one.</param>
public sealed record Turn(Sprite? ImageQuestion, AudioClip? AudioQuestion, string Question, List<Answer> ListAnswer);

public sealed record Answer(string TextAnswer, AudioClip? AudioAnswer, bool IsCorrect);

public sealed record IntroData(Turn Turn);
