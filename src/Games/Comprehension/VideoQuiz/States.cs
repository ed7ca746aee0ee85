using PivranBase.Observer;
using static Pivran.Game.VideoInteractiveMultipleChoice.StateName;

namespace Pivran.Game.VideoInteractiveMultipleChoice;

/// <param name="LockedAnswerIndex">The wrong answer that was just given, if any.</param>
public sealed record QuestionStateData(QuestionData Question, int? LockedAnswerIndex, int QuestionOrder);

public sealed record WrongStateData(VideoSegmentData WrongVideo, int WrongAnswerIndex);

public sealed record InlineQuestionStateData(InlineQuestionData Question, int QuestionOrder);

/// <summary>A state that sets something going, and leaves its report to a callback.</summary>
public abstract class QuizState<TDependency, TData> : GameState<TDependency, TData>
{
    /// <summary>Also after the state was left: a clip that an inline question has interrupted still ends as its own.</summary>
    protected static void Report(Status status, object? data = null) =>
        ObserverManager.TriggerEvent(new StateChannel(status, data));

    /// <summary>Hides the question. If its still picture stays as a cover, the result is the call that removes it.</summary>
    protected static Action? Hide(QuestionPanelController panel) => panel.Hide() ? panel.HideBackground : null;

    protected abstract void Enter(TData data);

    protected sealed override Task Visit(TData data, CancellationToken visit)
    {
        Enter(data);
        return Task.CompletedTask;
    }
}

public sealed class InitState : QuizState<InitDependency, InitData>
{
    protected override void Enter(InitData data)
    {
        Scene.QuestionPanelController.SetGameConfig(data.Config);
        Scene.InlineQuestionPanelController.SetGameConfig(data.Config);
        Scene.VideoPlayerController.Prepare(data.Content.FirstIntroVideo.Path, () => Report(Status.InitFinish));
        if (data.ShouldPlayBackgroundMusic) SoundCommand.Play(SoundChannel.PLAY_MUSIC, data.Content.BackgroundMusic, loop: true);
    }
}

public sealed class IntroState : QuizState<IntroDependency, VideoSegmentData>
{
    protected override void Enter(VideoSegmentData data) =>
        Scene.VideoPlayerController.PlayIntro(data, () => Report(Status.IntroFinish));
}

public sealed class QuestionState : QuizState<QuestionDependency, QuestionStateData>
{
    protected override void Enter(QuestionStateData data) => Scene.QuestionPanelController.Show(
        data.Question, data.LockedAnswerIndex, data.QuestionOrder,
        (isCorrect, index) => Report(isCorrect ? Status.AnswerCorrect : Status.AnswerWrong, index));
}

public sealed class CorrectState : QuizState<CorrectDependency, VideoSegmentData>
{
    protected override void Enter(VideoSegmentData data) => Scene.VideoPlayerController.PlayCorrect(
        data, () => Report(Status.CorrectFinish), Hide(Scene.QuestionPanelController));
}

public sealed class WrongState : QuizState<WrongDependency, WrongStateData>
{
    protected override void Enter(WrongStateData data) => Scene.VideoPlayerController.PlayWrong(
        data.WrongVideo, () => Report(Status.WrongFinish, data.WrongAnswerIndex), Hide(Scene.QuestionPanelController));
}

public sealed class FinishState : QuizState<FinishDependency, VideoSegmentData>
{
    protected override void Enter(VideoSegmentData data) =>
        Scene.VideoPlayerController.PlayEnd(data, () => Report(Status.FinishFinish));
}

/// <summary>Reports nothing: the machine stays here until the interrupted clip ends.</summary>
public sealed class InlineQuestionState : QuizState<InlineQuestionDependency, InlineQuestionStateData>
{
    protected override void Enter(InlineQuestionStateData data) =>
        Scene.InlineQuestionPanelController.Show(data.Question, data.QuestionOrder, Scene.VideoPlayerController.Resume);
}
