using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.StoryElement;

public sealed record EndGameStateDependency(
    SceneObject BackgroundShadow, EndGameConfig EndGameConfig, SceneObject AnimDone,
    ListTargetAnswerController ListTargetAnswer, SceneObject TopParent, SceneObject CenterPoint);

/// <summary>The child may enlarge any picture again. Three seconds with none enlarged end the game.</summary>
public sealed class EndGameState : GameState<EndGameStateDependency>, EventListener<AnswerChanel>
{
    /// <summary>The second half of a double tap must not close what the first has opened.</summary>
    const double DoubleTapSeconds = 0.5;

    readonly IdleTimer timer = new(seconds: 3);

    /// <summary>The slot that is shown enlarged.</summary>
    TargeAnswerController? targetAnswer;

    double openedAt;
    bool isInvited, hasEnded;

    public override void OnUpdate()
    {
        if (isInvited && !hasEnded && targetAnswer is null && timer.Tick()) HandleEventEndGame();
    }

    public void OnMMEvent(AnswerChanel eventType)
    {
        if (hasEnded) return;
        timer.Reset();
        if (eventType is { TypeEvent: AnswerChanel.Type.ReviewPicture, Data: TargeAnswerController slot }) Open(slot);
        if (eventType.TypeEvent == AnswerChanel.Type.ClickShadow && Clock.Time > openedAt + DoubleTapSeconds) Close();
    }

    protected override async Task Visit(CancellationToken visit)
    {
        ListenDuring(visit, this);
        Scene.ListTargetAnswer.SetIsOnClickForTargetAnswers();
        SetDimmed(false);
        Scene.AnimDone.SetActive(true);
        PlayAudioHelper.PlayAudio(Scene.EndGameConfig.Sfx_Win);
        await Wait.Milliseconds(Scene.EndGameConfig.Delay200, visit);
        await PlayAudioHelper.PlayAudio(Scene.EndGameConfig.Sfx_CTA_MC2, visit);
        isInvited = true;
    }

    void Open(TargeAnswerController slot)
    {
        targetAnswer = slot;
        openedAt = Clock.Time;
        SetDimmed(true);
        PlayAudioHelper.PlayAudio(slot.AudioData, isShareAudioSource: true);
        slot.Enlarge(Scene.TopParent, Scene.CenterPoint);
        PlayAudioHelper.PlayAudio(Scene.EndGameConfig.Sfx_papper);
    }

    void Close()
    {
        SetDimmed(false);
        targetAnswer?.Shrink();
        targetAnswer = null;
        SoundCommand.Play(SoundChannel.STOP_SOUND, null);
    }

    void SetDimmed(bool isDimmed)
    {
        Scene.BackgroundShadow.SetActive(isDimmed);
        Scene.ListTargetAnswer.HandleIsEnableTargetAnswer(!isDimmed);
    }

    void HandleEventEndGame()
    {
        hasEnded = true;
        SetDimmed(true);
        SoundCommand.Play(SoundChannel.STOP_MUSIC, null);
        GameEnd.Announce(celebrate: true);
    }
}
