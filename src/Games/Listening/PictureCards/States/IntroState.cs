using Pivran.Game.Helper;

namespace Pivran.Game.ZerizOroRido;

public sealed record IntroStateDependency(
    List<ElementController> ListElement, IntroConfig IntroConfig, List<ButtonSpeakerController> ListButtonSpeaker);

/// <summary>Raises the cards one after another and asks for one of them.</summary>
public sealed class IntroState : GameState<IntroStateDependency>
{
    protected override async Task Visit(object? data, CancellationToken visit)
    {
        var turn = ((IntroData)data!).DataTurn;
        foreach (var (element, card, speaker) in turn.ListElement.Zip(Scene.ListElement, Scene.ListButtonSpeaker))
        {
            card.Show(element);
            speaker.Show(element);
            PlayAudioHelper.PlayAudio(Scene.IntroConfig.SfxPopup);
            await Wait.Milliseconds(200, visit);
        }

        await PlayAudioHelper.PlayAudio(Scene.IntroConfig.SfxTapOn, visit);
        await PlayAudioHelper.PlayAudio(turn.AudioWord, visit);
        Raise(new StateChanel(StateName.Status.IntroFinish));
    }
}
