namespace Pivran.Game.CactusJumble;

/// <param name="AnswerOrder">What the cacti carry, from left to right, once the word is spelled.</param>
public sealed record Turn(BlendedWord Word, List<Phonic> AnswerOrder);

public sealed record InitStateData;

/// <param name="Turn">Counted from 0.</param>
public sealed record GamePlayStateData(int Turn, BlendedWord Word, List<Phonic> AnswerOrder);
