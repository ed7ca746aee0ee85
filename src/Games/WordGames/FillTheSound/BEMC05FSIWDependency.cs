/*
 * Gives the states of the game the scene objects, settings and lists they work on. A state asks
 * GetStateData for its own bundle type, and the bundle is put together from the fields here. The
 * lists start empty and the same instances go into several bundles, so what one state adds is
 * there for the next.
 */
namespace Pivran.XQ5.BEMC05FillSoundInWord;

public sealed class BEMC05FSIWDependency : WordGameDependency<BEMC05FSIWConfigSO>
{
    /// <summary>
    /// The lists are shared by reference, so states must fill and clear them in place; a new list
    /// put in their stead would not reach the other bundles.
    /// </summary>
    readonly List<BEMC05FSIWAnswerButton> answersList = [];
    readonly List<BEMC05FSIWDashBox> dashBoxList = [];

    /// <summary>The word's pieces and dashed boxes, in reading order, and beside it the letters that each stands for.</summary>
    readonly List<Component> allItemList = [];
    /// <summary>
    /// Entry i belongs to item i of allItemList, so both lists must be filled and cleared together.
    /// </summary>
    readonly List<LetterRun> pointTextList = [];

    [Scene] BEMC05FSIWAnswerButton buttonAnswer;
    [Scene] BEMC05FSIWText itemTextQuestion;
    [Scene] BEMC05FSIWDashBox dashedBox;
    /// <summary>
    /// The intro, play and click states get this same hand, so a later state can stop what an
    /// earlier one started.
    /// </summary>
    [Scene] BEMC05FSIWGuiding guiding;
    [Scene] SceneObject uiItems;
    [Scene] CanvasGroup uiQuestion, uiContentTextQuestion;
    [Scene] BEMC05FSIWText textWord;
    [Scene] SceneObject transformPlaceQuestion, transformPlaceCenter;
    [Scene] BEMC05FSIWButtonImage imageQuestion;
    [Scene] IntroNameGameController introNameGameController;

    public override T GetStateData<T>() => Serve<T>(
        () => new BEMC05FSIWInitStateObjectDependency(
            configSO.introConfig, introNameGameController, buttonAnswer, itemTextQuestion, dashedBox, answersList, dashBoxList,
            imageQuestion, pointTextList, allItemList, textWord, uiItems, uiQuestion, uiContentTextQuestion,
            transformPlaceQuestion, configSO.itemConfig.colorNormal),
        () => new BEMC05FSIWIntroStateObjectDependency(
            configSO.guidingConfig, configSO.introConfig, answersList, imageQuestion, uiQuestion, guiding),
        () => new BEMC05FSIWPlayStateObjectDependency(guiding, answersList, imageQuestion),
        () => new BEMC05FSIWClickStateObjectDependency(
            configSO.clickConfig, configSO.animsName, configSO.itemConfig, answersList, imageQuestion, guiding),
        () => new BEMC05FSIWNextTurnStateObjectDependency(
            dashBoxList, answersList, pointTextList, allItemList, uiItems, uiContentTextQuestion, uiQuestion),
        () => new BEMC05FSIWEndTurnStateObjectDependency(
            transformPlaceCenter, buttonAnswer, dashBoxList, answersList, uiQuestion, textWord, pointTextList, allItemList,
            uiItems, uiContentTextQuestion, configSO.itemConfig.colorNormal));
}
