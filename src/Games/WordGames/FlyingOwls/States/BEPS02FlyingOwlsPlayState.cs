using PivranBase.Observer;
using static Pivran.XQ5.BEPS02FlyingOwls.BEPS02HandleData;

namespace Pivran.XQ5.BEPS02FlyingOwls;

public sealed record BEPS02FlyingOwlsPlayStateEventData(BEPS02OwlDrag OwlObject);

public sealed record BEPS02FlyingOwlsPlayStateData(BEPS02FlyingOwlsPlayStateEventData? EventDataPlay);

public sealed record BEPS02FlyingOwlsPlayStateObjectDependency(
    BEPS02FlyingOwlsGuidingConfig GuidingConfig, Perch Perch, BEPS02Guiding GuidingHand,
    LoudSpeakerController LoudSpeakerController);

/// <summary>Between touches it notices the finished sentence, sends the hand and replays the reading.</summary>
public sealed class BEPS02FlyingOwlsPlayState
    : GameState<BEPS02FlyingOwlsPlayStateObjectDependency, BEPS02FlyingOwlsPlayStateData>, EventListener<ButtonLoudChannel>
{
    bool isGuided, speakPlaying;

    public override void OnExit()
    {
        base.OnExit();
        Scene.GuidingHand.ResetGuiding();
        Scene.LoudSpeakerController.IsOpen = false;
    }

    public void OnMMEvent(ButtonLoudChannel eventType)
    {
        if (!speakPlaying) Run(visit => Replay(eventType.Data.AudioQuestion, visit));
    }

    protected override async Task Visit(BEPS02FlyingOwlsPlayStateData data, CancellationToken visit)
    {
        var perch = Scene.Perch;
        var maxOwlsDrag = perch.GetListOwlJumpDown().Count;
        var isComplete = DragCorrectCount == maxOwlsDrag;
        isGuided = speakPlaying = false;
        ListenDuring(visit, this);
        Scene.LoudSpeakerController.IsOpen = !isComplete;
        perch.FadeShadowOwls();
        if (!isComplete)
        {
            perch.EnableOwls(true);
            perch.ListShadowOwls.ForEach(shadow => shadow.IsUsed = false);
        }

        if (perch.IsBusy) await Wait.While(() => perch.IsBusy, visit);
        if (isComplete) TriggerFinishState(BEPS02FlyingOwlsState.NextTurnGame);
        else if (DragWrongCount != WrongDropsUntilHelp) Guide(Chance.Pick(perch.ListOwls.FindAll(owl => owl.IsDragObject)), true);
        else if (data.EventDataPlay?.OwlObject is { } misplaced)
        {
            await misplaced.Place.Shadow.Show().Await(visit, OnCancel.KeepAndThrow);
            Guide(misplaced, waitsFirst: false);
        }
    }

    async Task Replay(AudioClip? reading, CancellationToken visit)
    {
        speakPlaying = true;
        Scene.GuidingHand.ResetGuiding();
        await GameSounds.PlayAlone(reading, visit);
        speakPlaying = false;
        if (isGuided) Scene.GuidingHand.StartGuiding(waitsFirst: true);
    }

    void Guide(BEPS02OwlDrag owl, bool waitsFirst)
    {
        isGuided = true;
        Scene.GuidingHand.InitData(owl, Scene.GuidingConfig);
        Scene.GuidingHand.StartGuiding(waitsFirst);
    }
}
