namespace Pivran.XQ5.BESTW01SortTheWords;

public sealed class BESTW01Dependency : WordGameDependency<BESTW01ConfigSO>
{
    [Scene] BESTW01Guiding guiding;
    [Scene] BESTW01Carousel carousel;
    [Scene] List<BESTW01Box> listBox;
    [Scene] BESTW01CardItem cardItem;
    [Scene] List<SceneObject> pointCardItems, conveyorItems;
    [Scene] BeltRows beltRows;
    [Scene] Image backCover;
    [Scene] BESTW01LogoGame logoGame;
    [Scene] RowLayout horizontalParentBox;
    [Scene] ParticleEffect effectEndGame;

    public int BoxCount => listBox.Count;

    public override T GetStateData<T>() => Serve<T>(
        () => new BESTW01InitStateObjectDependency(
            configSO, guiding, carousel, listBox, cardItem, pointCardItems, conveyorItems, beltRows, backCover, logoGame,
            horizontalParentBox),
        () => new BESTW01IntroStateObjectDependency(configSO.introConfig, configSO.boxConfig, carousel, listBox),
        () => new BESTW01PlayStateObjectDependency(guiding, carousel, listBox),
        () => new BESTW01ClickStateObjectDependency(configSO.boxConfig, guiding, listBox),
        () => new BESTW01DraggingStateObjectDependency(listBox),
        () => new BESTW01EndStateObjectDependency(configSO.endGameConfig, guiding, effectEndGame));
}
