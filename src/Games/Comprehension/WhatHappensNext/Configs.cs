namespace Pivran.Game.WhatHappenNext;

[Scene] public sealed record ConfigDataState(InitConfig InitConfig, IntroConfig IntroConfig, GamePlayConfig GamePlayConfig);

/// <param name="Delay500">Milliseconds; each pause of the opening lasts twice as long.</param>
[Scene]
public sealed record InitConfig(AudioClip AudioBackground, AudioClip AudioLogoGame, AudioClip AudioGuiding, int Delay500);

[Scene]
public sealed record IntroConfig(AudioClip AudioWhatHappen, AudioClip AudioGuiding2, AudioClip AudioTrain, AudioClip SfxPop);

/// <param name="ListCheer">Three clips, taken in rotation.</param>
/// <param name="AudioGuiding2">Reminds an idle child.</param>
[Scene]
public sealed record GamePlayConfig(
    AudioClip SfxTap, AudioClip SfxCorrect, AudioClip SfxWrong, List<AudioClip> ListCheer, AudioClip AudioGuiding2);
