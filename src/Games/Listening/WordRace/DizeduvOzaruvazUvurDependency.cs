using PivranBase.Guiding;

namespace Pivran.Game.DizeduvOzaruvazUvur;

/// <summary>The states share its lists: the line-up sorts runners and award figures by lane, for all who come after.</summary>
public sealed class DizeduvOzaruvazUvurDependency : Dependency
{
    [Scene] GuidingController guiding;
    [Scene] ConfigDataState configDataState;
    [Scene] List<CharacterController> listCharacter;
    [Scene] List<ChooseCharacterController> listChooseCharacter;
    [Scene] List<CharacterAwardController> listCharacterAward;
    [Scene] List<ButtonAnswerController> listButtonTextAnswer;
    [Scene] List<SceneObject> listPointStart, listPointFinish, listPointOutCharacter, listPointRankAward;
    [Scene] SceneObject chooseCharacter, panelTextAnswer, transformPanelTextAnswer, pointMoveOut, pointStart, pointEnd;
    [Scene] HandleAnimController handleAnimController;
    [Scene] ScrollBackgroundController scrollBackground;
    [Scene] AnimTransitionController animTransition;
    [Scene] ParticleEffect effectFlower;
    [Scene] Canvas canvasGamePlay, canvasBackground;

    ConfigDataState Config => configDataState;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(Config.InitConfig, guiding, listCharacter, listChooseCharacter),
        () => new IntroStateDependency(
            Config.IntroConfig, Config.AnimCharacter, listCharacter, chooseCharacter, Config.AnimPip, listPointStart,
            handleAnimController, Config.AnimSignalLight, scrollBackground, animTransition, listCharacterAward),
        () => new PreGamePlayStateDependency(
            panelTextAnswer, transformPanelTextAnswer, listButtonTextAnswer, Config.PreGameplayConfig, pointStart, pointEnd,
            handleAnimController, canvasGamePlay, canvasBackground),
        () => new GamePlayStateDependency(
            Config.GamePlayConfig, guiding, listCharacter, Config.AnimCharacter, listButtonTextAnswer),
        () => new GuidingStateDependency(guiding, listButtonTextAnswer),
        () => new NextTurnStateDependency(
            panelTextAnswer, listButtonTextAnswer, pointMoveOut, listCharacter, scrollBackground, listPointFinish,
            Config.AnimCharacter, handleAnimController, listPointOutCharacter, Config.AnimPip, Config.NextTurnConfig),
        () => new PreEndGameStateDependency(
            scrollBackground, listCharacter, listCharacterAward, animTransition, listPointRankAward, effectFlower));
}
