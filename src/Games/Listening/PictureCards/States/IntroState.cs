using Pivran.Game.Helper;

namespace Pivran.Game.ZerizOroRido;

public sealed record IntroStateDependency(
    List<ElementController> ListElement, IntroConfig IntroConfig, List<ButtonSpeakerController> ListButtonSpeaker);

/// <summary>Raises the cards one after another and asks for one of them.</summary>
public sealed class IntroState : GameState<IntroStateDependency, IntroData>
{
    const float LargestFont = 80;

    protected override async Task Visit(IntroData data, CancellationToken visit)
    {
        var turn = data.DataTurn;
        LayOut(turn.ListElement);
        foreach (var (card, speaker) in Scene.ListElement.Zip(Scene.ListButtonSpeaker))
        {
            card.SetActive(true);
            speaker.SetActive(true);
            PlayAudioHelper.PlayAudio(Scene.IntroConfig.SfxPopup);
            await Wait.Milliseconds(200, visit);
        }

        await PlayAudioHelper.PlayAudio(Scene.IntroConfig.SfxTapOn, visit);
        await PlayAudioHelper.PlayAudio(turn.AudioWord, visit);
        Raise(new StateChanel(StateName.Status.IntroFinish));
    }

    void LayOut(List<Element> elements)
    {
        foreach (var (element, card, speaker) in elements.Zip(Scene.ListElement, Scene.ListButtonSpeaker))
        {
            card.SetAnswer(element.Word);
            card.SetImageData(element.Image);
            speaker.AudioWord = element.AudioWord;
            card.IsCorrect = speaker.IsCorrect = element.IsCorrect;
        }

        Scene.ListElement.ConvertAll(card => card.Answer).ShareSmallestSize(LargestFont);
    }
}
