using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.XQ5.MGMC02;

public sealed record MGMC02AfkStateObjectDependency(
    List<MGMC02AnswerButton> AnswerButtons, LoudSpeakerController LoudSpeaker, MGMC02TimingConfig TimingConfig);

/// <summary>Speaks the word and waits for a tap. The loudspeaker repeats the word, but does not put the hint off.</summary>
public sealed class MGMC02AfkState : GameState<MGMC02AfkStateObjectDependency, MGMC02AfkStateData>, EventListener<ButtonLoudChannel>
{
    AudioClip? AudioRight;
    bool speakPlaying;

    public void OnMMEvent(ButtonLoudChannel eventType)
    {
        DebugPivran.Log(() => "nhan su kien click");
        if (!speakPlaying) Run(Repeat);
    }

    public override void OnExit()
    {
        SetOpen(false);
        base.OnExit();
    }

    protected override async Task Visit(MGMC02AfkStateData data, CancellationToken visit)
    {
        AudioRight = data.CorrectAudio;
        speakPlaying = false;
        ListenDuring(visit, this);
        SetOpen(true);
        await PlayAudioHelper.PlayAudio(AudioRight, visit, isShareAudioSource: true);
        await Wait.Seconds(Scene.TimingConfig.delayForStartGuiding, visit);
        Raise(new MGMC02GameEvent(GameEvent.StartGuiding));
    }

    async Task Repeat(CancellationToken visit)
    {
        speakPlaying = true;
        await PlayAudioHelper.PlayAudio(AudioRight, visit, isShareAudioSource: true);
        speakPlaying = false;
    }

    void SetOpen(bool isOpen)
    {
        Scene.AnswerButtons.SetOpen(isOpen);
        Scene.LoudSpeaker.IsOpen = isOpen;
    }
}
