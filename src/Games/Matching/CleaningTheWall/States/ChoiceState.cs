using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.CleaningTheWall;

public record ChoiceDependency(
    ZurCharacterCtrl ZurCharacterCtrl, SceneObject Row, List<BtnAnswerCtrl> Buttons, AudioClipConfig Audio,
    GuidingController GuidingCtrl);

/// <summary>Buttons slide in and the child taps the washed word. A voice reminds the idle, and a hand helps who errs.</summary>
public abstract class ChoiceState<TDependency> : GameState<TDependency>, EventListener<AnswerChannel>
    where TDependency : ChoiceDependency
{
    protected const float FadeSeconds = 0.3f;

    const float PosYDefaultParent = 1300, SlideSeconds = 0.3f, PauseSeconds = 1;

    readonly IdleTimer idle = new(seconds: 7);
    readonly WrongCount wrongTaps = new(untilHelp: 3);
    readonly Interruptible reminder = new(), hint = new();

    AudioClip? wordClip;
    List<BtnAnswerCtrl> shown = [];

    public override void OnUpdate()
    {
        if (!reminder.IsRunning && idle.Tick()) Run(visit => reminder.Run(PlaySoundCTA, visit));
    }

    public void OnMMEvent(AnswerChannel eventType)
    {
        shown.SetOpen(false);
        hint.Stop();
        reminder.Stop();
        idle.Reset();
        Run(visit => eventType.Button.IsCorrect ? OnClickBtnCorrect(visit) : OnClickBtnWrong(eventType.Button, visit));
    }

    protected sealed override async Task Visit(object? data, CancellationToken visit)
    {
        var turn = (GamePlayStateData)data!;
        ListenDuring(visit, this);
        idle.Reset();
        wrongTaps.Reset();
        wordClip = turn.Right.AudioClip;
        Fill(turn);

        Scene.Row.AnchoredPosition = Scene.Row.AnchoredPosition with { Y = PosYDefaultParent };
        Scene.Row.MoveAnchoredYTo(0, SlideSeconds).Eased(Ease.OutCubic);
        await PlayAudioHelper.PlayAudio(Scene.Audio.SfxSlide, visit);
        await PlayAudioHelper.PlayAudio(Scene.Audio.SfxCTAWhichOneIs, visit);
        await PlayAudioHelper.PlayAudio(wordClip, visit);
        shown.SetOpen(true);
    }

    /// <summary>A word that cannot be shown on these buttons is no wrong answer.</summary>
    protected virtual bool CanShow(Lesson word) => true;

    /// <summary>Comes after the row has faded and a pause.</summary>
    protected abstract Task MoveOn(CancellationToken visit);

    void Fill(GamePlayStateData turn)
    {
        var wrong = Chance.Shuffled(turn.Others.Where(CanShow)).Take(Scene.Buttons.Count - 1);
        var words = Chance.Shuffled(wrong.Append(turn.Right));
        shown = Scene.Buttons[..words.Count];
        foreach (var (button, word) in shown.Zip(words)) button.Init(word, isCorrect: word == turn.Right);
    }

    async Task PlaySoundCTA(CancellationToken reminding)
    {
        await PlayAudioHelper.PlayAudio(Scene.Audio.SfxCTATapOn, reminding);
        await PlayAudioHelper.PlayAudio(wordClip, reminding);
    }

    async Task OnClickBtnWrong(BtnAnswerCtrl button, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.Audio.SfxWrong);
        await Scene.ZurCharacterCtrl.SetAnimSelectWrongAnswer(visit);
        button.ClearVerdict();
        shown.SetOpen(true);
        if (!wrongTaps.Add()) return;
        var right = shown.First(answer => answer.IsCorrect);
        await hint.Run(pointing => Scene.GuidingCtrl.ShowTap(right.Owner, pointing, Tween.Forever), visit);
    }

    async Task OnClickBtnCorrect(CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.Audio.SfxCorrect);
        await Scene.ZurCharacterCtrl.SetAnimSelectCorrectAnswer(visit);
        await PlayAudioHelper.PlayAudio(wordClip, visit);
        shown.ForEach(button => button.FadeOutBtn(FadeSeconds));
        await Wait.Seconds(FadeSeconds + PauseSeconds, visit);
        await MoveOn(visit);
    }
}
