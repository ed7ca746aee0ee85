using Pivran.Game.Helper;

namespace Pivran.Game.StoryElement;

public sealed record InitStateDependency(
    InitConfig InitConfig, List<CanvasGroup> ListImageBackground, QuestionController QuestionController,
    ListTargetAnswerController ListTargetAnswerController, ListAnswerController ListAnswer);

/// <summary>Says the game's name, and prepares book and cards out of sight.</summary>
public sealed class InitState : GameState<InitStateDependency, InitStateData>
{
    protected override async Task Visit(InitStateData story, CancellationToken visit)
    {
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, Scene.InitConfig.Bg_audio, loop: true);
        await Wait.Milliseconds(Scene.InitConfig.Delay500, visit);
        Scene.ListTargetAnswerController.SetActiveListTarget(story.ListImageAnswer.Count);
        Scene.ListAnswer.SetActiveListAnswer(story.ListImageAnswer.Count);
        await PlayAudioHelper.PlayAudio(Scene.InitConfig.AudioCTA, visit);
        await Wait.Milliseconds(Scene.InitConfig.Delay500, visit);

        foreach (var cover in Scene.ListImageBackground) cover.FadeTo(0, seconds: 1).Eased(Ease.Linear);
        Scene.ListAnswer.SetupDataAnswer(story);
        Scene.QuestionController.SetQuestion(story.Question);
        Scene.ListTargetAnswerController.SetAudioForListTarget(story.ListImageAnswer);
        Raise(new StateChanel(StateName.Status.InitFinish));
    }
}
