using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.CleaningTheWall;

public abstract record ChoiceDependency(
    ZurCharacterCtrl ZurCharacterCtrl, AudioClip AudioClipSlide, AudioClip AudioClipCTAWhichOneIs, AudioClip AudioClipCorrect,
    AudioClip AudioClipWrong, AudioClip AudioClipTapOn, GuidingController GuidingCtrl);

/// <summary>
/// Buttons slide in and the child taps the washed word. A voice reminds the idle. A hand helps who errs, and who still waits at
/// the third reminder.
/// </summary>
/// <param name="slideIn">This and the next two name its steps in the log.</param>
public abstract class ChoiceState<TDependency>(string slideIn, string cheer, string moveOn)
    : GameState<TDependency, ChoiceData>, EventListener<AnswerChannel> where TDependency : ChoiceDependency
{
    protected const float FadeSeconds = 0.3f;

    const float PosYDefaultParent = 1300, SlideSeconds = 0.3f, PauseSeconds = 1;

    readonly IdleTimer idle = new(seconds: 7);
    readonly WrongCount wrongTaps = new(untilHelp: 3), unanswered = new(untilHelp: 3);
    readonly Interruptible reminder = new(), hint = new();

    AudioClip? wordClip;
    List<BtnAnswerCtrl> shown = [];

    protected abstract SceneObject Row { get; }

    public override void OnUpdate()
    {
        if (reminder.IsRunning || !idle.Tick()) return;
        Run(visit => reminder.Run(reminding => PlaySoundCTA(reminding).Logged(Named(nameof(PlaySoundCTA))), visit));
        if (!hint.IsRunning && unanswered.Add()) Run(visit => hint.Run(ShowGuiding, visit));
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        shown.SetOpen(false);
        unanswered.Reset();
        hint.Stop();
        StopSoundCTA();
        if (eventType.Button.IsCorrect) RunStep(cheer, OnClickBtnCorrect);
        else RunStep(nameof(OnClickBtnWrong), visit => OnClickBtnWrong(eventType.Button, visit));
    }

    protected sealed override Task Visit(ChoiceData turn, CancellationToken visit)
    {
        ListenDuring(visit, this);
        idle.Reset();
        wrongTaps.Reset();
        unanswered.Reset();
        wordClip = turn.AudioClips[turn.Turn];
        shown = InitBtns(turn);
        RunStep(slideIn, SlideIn);
        Scene.ZurCharacterCtrl.SetAnimIdle();
        return Task.CompletedTask;
    }

    /// <summary>Shows the turn's word and others on the row's buttons, and returns those that it has filled.</summary>
    protected abstract List<BtnAnswerCtrl> InitBtns(ChoiceData turn);

    /// <summary>Comes after the row has faded and a pause.</summary>
    protected abstract Task MoveOn(CancellationToken visit);

    /// <summary>
    /// The place of the right word among those of different wrong ones, in random order: one for each button, or fewer if the
    /// lesson has not enough words to show.
    /// </summary>
    protected static List<int> GetRandomList<T>(int countButton, T[] data, int correct, IEqualityComparer<T> comparer)
    {
        var wrongs = Enumerable.Range(0, data.Length)
            .Where(place => data[place] is not null && !comparer.Equals(data[place], data[correct]))
            .DistinctBy(place => data[place], comparer);
        return Chance.Shuffled(WrongWords.Draw(wrongs, count: countButton - 1).Append(correct));
    }

    void RunStep(string name, Func<CancellationToken, Task> step) => Run(step, Named(name));

    StepName Named(string step) => new(GetType().Name, step);

    async Task SlideIn(CancellationToken visit)
    {
        Row.AnchoredPosition = Row.AnchoredPosition with { Y = PosYDefaultParent };
        Row.MoveAnchoredYTo(0, SlideSeconds).Eased(Ease.OutCubic);
        await PlayAudioHelper.PlayAudio(Scene.AudioClipSlide, visit);
        await PlayAudioHelper.PlayAudio(Scene.AudioClipCTAWhichOneIs, visit);
        await PlayAudioHelper.PlayAudio(wordClip, visit);
        shown.SetOpen(true);
    }

    async Task PlaySoundCTA(CancellationToken reminding)
    {
        await PlayAudioHelper.PlayAudio(Scene.AudioClipTapOn, reminding);
        await PlayAudioHelper.PlayAudio(wordClip, reminding);
    }

    void StopSoundCTA()
    {
        reminder.Stop();
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));
        idle.Reset();
    }

    async Task OnClickBtnWrong(BtnAnswerCtrl button, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.AudioClipWrong);
        Scene.ZurCharacterCtrl.SetAnimSelectWrongAnswer();
        await Wait.Seconds(Scene.ZurCharacterCtrl.GetTimeAnimWrongAnswer(), visit);
        button.ClearVerdict();
        if (wrongTaps.Add()) Run(token => hint.Run(ShowGuiding, token));
        shown.SetOpen(true);
    }

    Task ShowGuiding(CancellationToken pointing) =>
        Scene.GuidingCtrl.ShowTap(shown.First(answer => answer.IsCorrect).Owner, pointing, Tween.Forever);

    async Task OnClickBtnCorrect(CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.AudioClipCorrect);
        await Scene.ZurCharacterCtrl.SetAnimSelectCorrectAnswer(visit);
        await PlayAudioHelper.PlayAudio(wordClip, visit);
        RunStep(nameof(FadeOutBtnImgAnswer), FadeOutBtnImgAnswer);
    }

    async Task FadeOutBtnImgAnswer(CancellationToken visit)
    {
        shown.ForEach(button => button.FadeOutBtn(FadeSeconds));
        await Wait.Seconds(FadeSeconds, visit);
        RunStep(moveOn, Pause);
    }

    async Task Pause(CancellationToken visit)
    {
        Scene.ZurCharacterCtrl.SetAnimIdle();
        await Wait.Seconds(PauseSeconds, visit);
        await MoveOn(visit);
    }
}
