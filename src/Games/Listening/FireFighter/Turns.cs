namespace Pivran.Game.FireFighter;

public sealed record Turn(string Word, AudioClip? AudioClip);

public sealed record GamePlayStateData(string Word, AudioClip? AudioClip);
