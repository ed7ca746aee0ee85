namespace Pivran.PivranGo.BERS01BrickLayer;

/// <param name="AudioGuidings">One for each of the openings: they are drawn as a pair.</param>
[Scene]
public sealed record BERS01SoundGameConfig(
    AudioClip[] AudioOpenings, AudioClip[] AudioGuidings, AudioClip AudioBrickAppear, AudioClip AudioPivranBrickAppear,
    AudioClip AudioPivranHurray, AudioClip SfxYahoo, AudioClip SfxCongrat, AudioClip NameGame);

[Scene]
public sealed record BERS01ConfigSO(BERS01SoundGameConfig SoundGameConfig);

public sealed class BERS01Dependency : Dependency
{
    [Scene] BERS01ConfigSO configSO;
    [Scene] List<BERS01Layer> layers;
    [Scene] BERS01Pivran pivran;
    [Scene] BERS01AnswerList listAnswer;
    [Scene] SkeletonGraphic skeletonSmash;
    [Scene] SceneObject cloud, objectSync, brickPurpleLayer, firstLayerStart, firstLayerEnd;
    [Scene] BERS01IntroController introController;
    [Scene] BERS01Guide guide;
    [Scene] BERS01Animation anim;
    [Scene] BERS01Ending end;

    int randomAudio;

    BERS01SoundGameConfig Sounds => configSO.SoundGameConfig;

    public override T GetStateData<T>() => Serve<T>(
        () => new BERS01InitStateObjectDependecy(introController, Sounds.NameGame),
        () => new BERS01IntroStateObjectDependecy(),
        () => new BERS01PrepareStateObjectDependecy(brickPurpleLayer, firstLayerStart, firstLayerEnd, pivran, layers, listAnswer),
        () => new BERS01PivranControllStateObjectDependecy(guide, pivran, Sounds),
        () => new BERS01GameControllStateObjectDependecy(
            pivran, layers, listAnswer, Sounds.AudioPivranHurray, Sounds.AudioOpenings[randomAudio], objectSync,
            skeletonSmash, guide),
        () => new BERS01CheckingStateObjectDependecy(layers, listAnswer, guide),
        () => new BERS01EndGameStateObjectDependecy(Sounds, anim, end, cloud, DestroyToken));

    protected override void OnWake()
    {
        DebugPivran.Log(() => "Random Sound CTA and Guiding");
        randomAudio = Chance.Range(0, Sounds.AudioOpenings.Length);
        guide.Init(Sounds.AudioGuidings[randomAudio]);
    }
}
