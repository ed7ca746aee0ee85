namespace Pivran.Game.StoryElement;

/// <summary>All delays are in milliseconds.</summary>
[Scene]
public sealed record ConfigDataState(
    InitConfig InitConfig, IntroConfig IntroConfig, AnimConfig AnimConfig, GameplayConfig GameplayConfig,
    ReviewConfig ReviewConfig, EndGameConfig EndGameConfig, GuidingConfig GuidingConfig);

[Scene] public sealed record InitConfig(AudioClip Bg_audio, AudioClip AudioCTA, int Delay500);

[Scene] public sealed record IntroConfig(AudioClip Sfx_Slide, AudioClip Sfx_CTA_MC1, int Delay500, int Delay250, int Delay200);

/// <summary>The animations of the slots' titles: at rest, and while the instruction is spoken.</summary>
[Scene] public sealed record AnimConfig(string QuesNormal, string QuestScale);

[Scene] public sealed record GameplayConfig(AudioClip Sfx_click, AudioClip Sfx_wrong, AudioClip Sfx_correct);

[Scene] public sealed record ReviewConfig(AudioClip Sfx_CTA_MC3, AudioClip Sfx_papper1, AudioClip Sfx_papper2, int Delay200);

[Scene] public sealed record EndGameConfig(AudioClip Sfx_Win, AudioClip Sfx_CTA_MC2, int Delay200, AudioClip Sfx_papper);

/// <param name="TimeDelay">From the start of one demonstration to the start of the next.</param>
[Scene] public sealed record GuidingConfig(AudioClip Sfx_guiding, int TimeDelay);
