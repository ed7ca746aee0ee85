using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.DizeduvOzaruvazUvur;

public sealed record InitStateDependency(
    InitConfig InitConfig, GuidingController Guiding, List<CharacterController> ListCharacter,
    List<ChooseCharacterController> ListChooseCharacter);

/// <summary>The child picks a runner. After seven seconds the hand suggests the middle one.</summary>
public sealed class InitState : GameState<InitStateDependency>, EventListener<AnswerChanel>
{
    const float CallSeconds = 1, HintSeconds = 7;

    public void OnMMEvent(AnswerChanel eventType)
    {
        if (eventType.Data is not ChooseCharacterController picked) return;
        PlayAudioHelper.PlayAudio(Scene.InitConfig.AudioChoose);
        foreach (var runner in Scene.ListCharacter) runner.IsChoose = runner.Character == picked.Character;
        Scene.ListChooseCharacter.SetOpen(false);
        picked.IsChosen = true;
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
        Raise(new StateChannel(StateName.Status.InitFinish));
    }

    protected override async Task Visit(CancellationToken visit)
    {
        ListenDuring(visit, this);
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.InitConfig.AudioBackground, loop: true);
        await Wait.Seconds(CallSeconds, visit);
        PlayAudioHelper.PlayAudio(Scene.InitConfig.AudioCTA);

        await Wait.Seconds(HintSeconds - CallSeconds, visit);
        PlayAudioHelper.PlayAudio(Scene.InitConfig.AudioCTA);
        await Scene.Guiding.ShowTap(Scene.ListChooseCharacter[1].Owner, visit, Tween.Forever);
    }
}
