namespace PivranBase.EndGame;

using Pivran.Game.Helper;

/// <summary>Casie and Ellise dance by themselves for as long as they are shown.</summary>
public sealed class EndGameCasieElliseHandler : CheeringScenario
{
    protected override string LogName => "EndGameCasieEllise";
}

/// <summary>Zur and Casie jump for joy by themselves for as long as they are shown.</summary>
public sealed class EndGameZurCasieHandler : CheeringScenario;

/// <summary>Opens with a bang, and Fin makes his entrance.</summary>
public sealed class EndGameFinEliseHandler : CheeringScenario
{
    [Scene] AnimationReference? animationReferenceAssets;
    [Scene] SkeletonGraphic? skeletonGraphic;
    [Scene] AudioClip? fxFireWork;

    protected override void Begin(Action? onStart)
    {
        PlayAudioHelper.PlayAudio(fxFireWork);
        base.Begin(onStart);
        Animate(skeletonGraphic, animationReferenceAssets, "skeletonGraphic or animationReferenceAssets");
    }
}

/// <summary>All five friends, in front of a background that unfolds.</summary>
public sealed class EndGameFiveCharacter : CheeringScenario
{
    [Scene] AnimationReference? animationReferenceAssetsBackGround;
    [Scene] SkeletonGraphic? skeletonGraphicBackGround;

    protected override void Begin(Action? onStart)
    {
        base.Begin(onStart);
        Animate(skeletonGraphicBackGround, animationReferenceAssetsBackGround,
            "skeletonGraphicBackGround or animationReferenceAssetsBackGround");
    }
}
