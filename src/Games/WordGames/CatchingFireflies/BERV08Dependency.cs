using Pivran.XQ5;

namespace Pivran.Game.BERV08.CatchingFireflies;

public enum BERV08ColorKey { Correct, Wrong }

/// <summary>One look of a firefly; "correct" is its usual one.</summary>
[Scene]
public sealed record BERV08Color(BERV08ColorKey Key, Color MainColor, Color ShadowColor, Sprite ShadowSprite);

[Scene]
public sealed class BERV08ConfigAsset
{
    public AudioClip nameGame, chooseSfx, correctSfx, wrongSfx, yeahSfx, guideAppearSfx;
    public List<AudioClip> ctaSound;
    public List<BERV08Color> colorList;
    public int delay250MiliSecond = 250, delay500MiliSecond = 500, delay1000MiliSecond = 1000;

    public AudioClip GetRandomAudioCTA() => Chance.Pick(ctaSound);

    public BERV08Color GetColorByKey(BERV08ColorKey key) => colorList.First(look => look.Key == key);
}

public sealed class BERV08Dependency : Dependency
{
    [Scene] BERV08ConfigAsset configSO;
    [Scene] GameMusic music;
    [Scene] List<BERV08Jars> listJars;
    [Scene] List<BERV08Firefly> listFireflies;
    [Scene] BERV08DataHandle dataHandle;
    [Scene] BERV08Stars stars;
    [Scene] BERV08HandGuiding handGuideTemplate;
    [Scene] List<ParticleEffect> fireWorks;
    [Scene] BERV08IntrolNameGame introlNameGame;

    public override T GetStateData<T>() => Serve<T>(
        () => new BERV08InitStateDependency(configSO, listJars, listFireflies, dataHandle, stars),
        () => new BERV08IntroStateDependency(configSO, music, listFireflies, listJars, introlNameGame, stars),
        () => new BERV08ChooseStateDependency(configSO),
        () => new BERV08CheckStateDependency(stars, dataHandle),
        () => new BERV08BeginDragStateDependency(listFireflies),
        () => new BERV08GuidingStateDependency(configSO, listJars, handGuideTemplate),
        () => new BERV08EndStateDependency(configSO, fireWorks));
}
