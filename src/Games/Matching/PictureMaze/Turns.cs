namespace Pivran.Game.FunMazes;

/// <param name="ListCTA">The call to action: the clips that say which picture to follow.</param>
public sealed record Turn(List<AudioClip?> ListCTA, string ContentQuestion, List<Ball> ListBall);

public sealed record Ball(Sprite? Sprite, bool IsRight);

public sealed record InitData(string ContentQuestion, List<Ball> ListBall, bool IsFirstTurn = false);

public sealed record GamePlayData(List<AudioClip?> ListCTAAudioClip);
