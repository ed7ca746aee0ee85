namespace Pivran.PivranGo.BERS01BrickLayer;

/// <param name="AudioGuidings">One for each of the openings: they are drawn as a pair.</param>
[Scene]
public sealed record BERS01SoundGameConfig(
    AudioClip[] AudioOpenings, AudioClip[] AudioGuidings, AudioClip AudioBrickAppear, AudioClip AudioPivranBrickAppear,
    AudioClip AudioPivranHurray, AudioClip SfxYahoo, AudioClip SfxCongrat, AudioClip NameGame);

public sealed class BERS01Dependency : Dependency
{
    [Scene] BERS01SoundGameConfig soundGameConfig;
    [Scene] List<BERS01Layer> layers;
    [Scene] BERS01Pivran pivran;
    [Scene] BERS01AnswerList listAnswer;
    [Scene] SkeletonGraphic skeletonSmash;
    [Scene] SceneObject cloud, objectSync, brickPurpleLayer, firstLayerStart, firstLayerEnd;
    [Scene] BERS01IntroController introController;
    [Scene] BERS01Guide guide;
    [Scene] BERS01Animation anim;

    int randomAudio;

    public override T GetStateData<T>() => Serve<T>(
        () => new BERS01InitStateObjectDependecy(introController, soundGameConfig.NameGame),
        () => new BERS01IntroStateObjectDependecy(),
        () => new BERS01PrepareStateObjectDependecy(brickPurpleLayer, firstLayerStart, firstLayerEnd, pivran, layers, listAnswer),
        () => new BERS01PivranControllStateObjectDependecy(guide, pivran, soundGameConfig),
        () => new BERS01GameControllStateObjectDependecy(
            pivran, layers, listAnswer, soundGameConfig.AudioPivranHurray, soundGameConfig.AudioOpenings[randomAudio], objectSync,
            skeletonSmash, guide),
        () => new BERS01CheckingStateObjectDependecy(layers, listAnswer, guide),
        () => new BERS01EndGameStateObjectDependecy(soundGameConfig, anim, cloud, DestroyToken));

    protected override void OnWake()
    {
        randomAudio = Chance.Range(0, soundGameConfig.AudioOpenings.Length);
        guide.Init(soundGameConfig.AudioGuidings[randomAudio]);
    }
}
