namespace Pivran.Game.BreakTheEgg;

[Scene]
public sealed record ConfigDataState(
    InitConfig InitConfig, IntroConfig IntroConfig, SkinConfig SkinConfig, GameplayConfig GameplayConfig,
    GuidingConfig GuidingConfig);

/// <param name="Delay500">Milliseconds before the call to play, and after the logo has begun to leave.</param>
/// <param name="Delay3000">Milliseconds for which the logo stays.</param>
[Scene] public sealed record InitConfig(AudioClip Bg_audio, AudioClip AudioCTA, int Delay500, int Delay3000);

/// <param name="TimeDelay">Milliseconds before the first egg jumps.</param>
[Scene] public sealed record IntroConfig(AudioClip InstructionCTA, int TimeDelay, AudioClip SfxJump);

/// <param name="Delay3000">Milliseconds for which a hatched word and its picture stay.</param>
[Scene] public sealed record GameplayConfig(AudioClip SfxBreak, AudioClip SfxJump, AudioClip SfxTextShow, int Delay3000);

[Scene] public sealed record GuidingConfig(AudioClip SfxGuiding);

[Scene] public sealed record SkinConfig(SkinName EggA, SkinName EggB, SkinName EggC);

/// <summary>The movements of one kind of egg, which its shell and its cracks both have.</summary>
/// <param name="EggNormal">Whole and in its nest. The second word of this name is the kind, and names the shell's skin.</param>
/// <param name="EggIdle">Waiting in the middle.</param>
/// <param name="Tap">Followed by the number of the knock, from 1 to 10.</param>
[Scene] public sealed record SkinName(string EggNormal, string EggIdle, string Tap);
