namespace Pivran.XQ5.BEMC05FillSoundInWord;

public sealed class BEMC05FSIWDependency : WordGameDependency<BEMC05FSIWConfigSO>
{
    [Scene] QuestionRow uiQuestion;
    [Scene] AnswerRow uiItems;
    [Scene] BEMC05FSIWGuiding guiding;
    [Scene] SceneObject transformPlaceCenter;
    [Scene] IntroNameGameController introNameGameController;

    public override T GetStateData<T>() => Serve<T>(
        () => new BEMC05FSIWInitStateObjectDependency(
            configSO.introConfig, introNameGameController, uiQuestion, uiItems, configSO.itemConfig.colorNormal),
        () => new BEMC05FSIWIntroStateObjectDependency(
            configSO.guidingConfig, configSO.introConfig, uiQuestion, uiItems, guiding),
        () => new BEMC05FSIWPlayStateObjectDependency(guiding, uiItems, uiQuestion.ImageQuestion),
        () => new BEMC05FSIWClickStateObjectDependency(
            configSO.clickConfig, configSO.animsName, configSO.itemConfig, uiItems, uiQuestion.ImageQuestion, guiding),
        () => new BEMC05FSIWNextTurnStateObjectDependency(uiQuestion, uiItems),
        () => new BEMC05FSIWEndTurnStateObjectDependency(
            transformPlaceCenter, uiQuestion, uiItems, configSO.itemConfig.colorNormal));
}
