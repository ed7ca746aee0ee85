using Pivran.Game.Helper;

namespace Pivran.XQ5.MGMC02;

/// <summary>In seconds.</summary>
[Scene]
public sealed class MGMC02TimingConfig
{
    public float delayForActionsAmongIntro = 0.5f, delayForActionsAmongPlaying = 0.2f, delayForEndGame = 1.6f;
    public float delayForStartGuiding = 10, delayForGuidingHandAppear = 0.2f, delayForGuidingHandAction = 0.5f;
}

/// <summary>Also plays the sounds that the two characters' animations call for.</summary>
public sealed class MGMC02Dependency : Dependency
{
    [Scene] Image blurBackground;
    [Scene] List<SceneObject> twoAnswerButtonsPostion, threeAnswerButtonsPostion;
    [Scene] List<MGMC02AnswerButton> answerButtons;
    [Scene] LoudSpeakerController loudSpeaker;
    [Scene] SceneObject speakerHolder, party;
    [Scene] MGMC02GuidingHand guidingHand;
    [Scene] Color correctAnswerButtonColor, wrongAnswerButtonColor;
    [Scene] AudioClip nameGameAudio, ctaVoice, octopusLaugh, octopusOuch, octopusYap;
    [Scene] AudioClip correctSfx, wrongSfx, cheerSfx, popupSfx, octopusDownSfx, throwSfx, hitSfx, starsSfx, tapOnSfx;
    [Scene] MGMC02TimingConfig timingConfig = new();
    [Scene] SkeletonGraphic rezoda, octopusAndCastle;
    [Scene] List<SkeletonGraphic> trees, flags;
    [Scene] IntroNameGame introNameGame;

    CastleCast Cast => new(rezoda, octopusAndCastle, trees, flags);

    public override T GetStateData<T>() => Serve<T>(
        () => new MGMC02InitStateObjectDependency(answerButtons, twoAnswerButtonsPostion, threeAnswerButtonsPostion),
        () => new MGMC02IntroStateObjectDependency(Cast, timingConfig, introNameGame, nameGameAudio),
        () => new MGMC02ShowAnswersStateObjectDependency(answerButtons, speakerHolder, blurBackground, popupSfx, timingConfig),
        () => new MGMC02HideAnswersStateObjectDependency(answerButtons, speakerHolder, blurBackground, timingConfig),
        () => new MGMC02AfkStateObjectDependency(answerButtons, loudSpeaker, timingConfig),
        () => new MGMC02GuidingStateObjectDependency(answerButtons, loudSpeaker, guidingHand, timingConfig, popupSfx),
        () => new MGMC02CorrectStateObjectDependency(correctAnswerButtonColor, correctSfx),
        () => new MGMC02WrongStateObjectDependency(wrongAnswerButtonColor, wrongSfx),
        () => new MGMC02RezodaMissStateObjectDependency(Cast, throwSfx, tapOnSfx),
        () => new MGMC02EndTurnStateObjectDependency(Cast, party, timingConfig, cheerSfx),
        () => new MGMC02NextTurnStateObjectDependency(answerButtons));

    protected override void OnStart()
    {
        rezoda.State.Event += OnEvent;
        octopusAndCastle.State.Event += OnEvent;
    }

    void OnEvent(TrackEntry entry, SkeletonEvent happening)
    {
        var clip = happening.Name switch
        {
            "Tap on the correct picture to help me beat the octopus" => ctaVoice,
            "This castle is mine now. Hahahahahaha" => octopusYap,
            "Laugh" => octopusLaugh,
            "Ouch" => octopusOuch,
            "DIZZY - Sound Effect" => octopusDownSfx,
            "Dizzy Effect" => starsSfx,
            "Throw - cartoon" => throwSfx,
            "Water balloon" => hitSfx,
            _ => null,
        };
        if (clip is not null) PlayAudioHelper.PlayAudio(clip);
    }
}
