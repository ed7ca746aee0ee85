namespace Pivran.Game.FunQuizzesTwo;

public sealed record Turn(Question Questions, List<Answer> ListAnswers);

/// <param name="Number">How many right pictures go into the box.</param>
public sealed record Question(string Text, int Number, List<AudioClip?> AudioClipList);

public sealed record Answer(Sprite? Sprite, bool IsRight);

public sealed record InitData(string Question, List<Answer> ListAnswers);

/// <param name="ListAudioCTA">The call to action: the clips of the spoken question.</param>
public sealed record IntroData(List<AudioClip?> ListAudioCTA);

public sealed record GamePlayData(int TargetCorrectAmount, List<AudioClip?> ListAudioCTA);
