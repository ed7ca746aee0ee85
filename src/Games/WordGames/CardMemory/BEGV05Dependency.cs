namespace Pivran.Game.BEGV05Card;

[Scene]
public sealed record BEGV05CardTheme(Sprite CardBack, Color CardColor);

[Scene]
public sealed record BEGV05GameConfig(List<BEGV05CardTheme> CardThemes);

[Scene]
public sealed record BEGV05VoiceLine(AudioClip QuestionVoice, AudioClip GuideVoice);

/// <summary>In seconds.</summary>
[Scene]
public sealed class BEGV05TimingConfig
{
    public float delayForStartIntro = 2, delayForActions = 0.25f, delayForStates = 0.5f, delayForReviewing = 0.7f;
    public float delayForStartGuiding = 5, delayForNextGuiding = 1, delayForReGuiding = 10;
}

public sealed class BEGV05Dependency : Dependency
{
    [Scene] SceneObject cardsParent, reviewInPosition, reviewOutPosition;
    [Scene] SkeletonGraphic shufflingAnimation;
    [Scene] List<BEGV05VoiceLine> voiceLines;
    [Scene] AudioClip audioGameName, flipCardSfx, setCardSfx, shuffleCardSfx, correctSfx;
    [Scene] BEGV05GuidingHand guidingHand;
    [Scene] Color reviewColor;
    [Scene] BEGV05GameConfig gameConfig;
    [Scene] BEGV05TimingConfig timingConfig = new();
    [Scene] LogoGameController logoGame;
    [Scene] ListCardController listCardController;
    [Scene] ReviewTemplateController reviewTemplate;

    /// <summary>Picks the card backs, the firework and the voices together.</summary>
    int currentThemeSeed;

    public override T GetStateData<T>() => Serve<T>(
        () => new BEGV05InitStateObjectDependency(
            shufflingAnimation, gameConfig, currentThemeSeed, listCardController, reviewTemplate),
        () => new BEGV05IntroStateObjectDependency(
            cardsParent, shufflingAnimation, timingConfig, flipCardSfx, shuffleCardSfx,
            voiceLines[currentThemeSeed].QuestionVoice, logoGame, audioGameName, listCardController),
        () => new BEGV05AFKStateObjectDependency(timingConfig, listCardController),
        () => new BEGV05GuidingStateObjectDependency(
            guidingHand, timingConfig, voiceLines[currentThemeSeed].GuideVoice, listCardController),
        () => new BEGV05ClickingStateObjectDependency(timingConfig, setCardSfx),
        () => new BEGV05CorrectStateObjectDependency(timingConfig, correctSfx, currentThemeSeed),
        () => new BEGV05WrongStateObjectDependency(timingConfig, flipCardSfx),
        () => new BEGV05ReviewStateObjectDependency(
            reviewInPosition, reviewOutPosition, reviewColor, timingConfig, listCardController, reviewTemplate));

    protected override void OnWake() => currentThemeSeed = Chance.Range(0, gameConfig.CardThemes.Count);
}
