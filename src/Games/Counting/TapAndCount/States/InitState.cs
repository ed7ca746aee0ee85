/*
 * Opens a turn: it fills the banner, starts the music, places the pictures, slides the banner in,
 * shows the pictures one by one and reads the question. The steps wait for each other, and
 * InitFinish comes last, with the list of pictures that GameplayState opens for tapping and
 * counts.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.LetCount;

public sealed record InitStateDependency(
    BarQuestionController BarQuestionController, ImageQuestionController ImageQuestionController, InitConfig InitConfig,
    SceneObject PointBarQuestion, SceneObject ParentImageQuestion);

/// <summary>Brings the first question and the pictures in, and reads the question.</summary>
public sealed class InitState : GameState<InitStateDependency, InitStateData>
{
    const int PopupMilliseconds = 200;

    protected override async Task Visit(InitStateData turn, CancellationToken visit)
    {
        var config = Scene.InitConfig;
        var bar = Scene.BarQuestionController;
        bar.SetListTextQuestion(turn.MiniTurnOne.GetDataTextQuestion());
        bar.SetListAudioQuestion(turn.MiniTurnOne.GetDataAudioQuestion());
        // The banner writes the texts it was given last, so this has to follow
        // SetListTextQuestion.
        bar.SetTextQuestion();
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, config.AudioBackground, loop: true);
        await Wait.Milliseconds(config.DELAY500, visit);

        PlayAudioHelper.PlayAudio(config.Sfx_BoardIn);
        // The copies are made now but are still transparent like their template, so nothing shows
        // until they fade in after the slide.
        var pictures = CreateInstanceImageQuestion(turn);
        await bar.SlideTo(Scene.PointBarQuestion.Position, Ease.InOutCirc).Await(visit);
        await HandleActiveImageQuestion(pictures, visit);
        await bar.PlayQuestionAudio(visit);
        Raise(new StateChanel(StateName.Status.InitFinish, pictures));
    }

    List<ImageQuestionController> CreateInstanceImageQuestion(InitStateData turn)
    {
        var parent = Scene.ParentImageQuestion;
        // The raft works out its rows and scale from the number alone, so it can be arranged
        // before there are any pictures.
        parent.Require<RaftRows>().MakeRoomFor(turn.NumberImageQuestion);
        var pictures = Enumerable.Range(0, turn.NumberImageQuestion)
            .Select(_ => Scene.ImageQuestionController.CreateInstance(parent)).ToList();
        pictures.ForEach(picture => picture.SetImageQuestion(turn.ImageQuestion));
        return pictures;
    }

    async Task HandleActiveImageQuestion(List<ImageQuestionController> pictures, CancellationToken visit)
    {
        foreach (var picture in pictures)
        {
            picture.FadeButtonImage(1);
            PlayAudioHelper.PlayAudio(Scene.InitConfig.Sfx_Popup);
            // The fade also takes 0.2 seconds, so each picture is fully in before the next begins:
            // five take about one second.
            await Wait.Milliseconds(PopupMilliseconds, visit);
        }
    }
}
