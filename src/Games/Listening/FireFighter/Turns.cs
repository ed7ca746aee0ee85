namespace Pivran.Game.FireFighter;

public sealed record Turn(string Word, AudioClip? AudioClip);

public sealed record InitData;

/// <param name="Turn">Counted from 0.</param>
public sealed record GamePlayStateData(int Turn, string Word, AudioClip? AudioClip);
