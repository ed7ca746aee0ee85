using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.DozurudaDerOvover;

public sealed record GamePlayDependency(
    ListButtonAnswerController ListButtonAnswerController, QuestionController QuestionController,
    GuidingController GuidingController, FireworkController FireworkController, AudioClip WordMore, AudioClip FindTheSound,
    AudioClip AudioCorrect);

/// <summary>Silence brings the question again, and in the end the hand, as does the third wrong sound in a row.</summary>
public sealed class DozurudaDerOvoverGamePlayState : GameState<GamePlayDependency>, EventListener<ButtonAnswerChannel>
{
    readonly AnswerWait wait = new(silence: 7, unanswered: 21);
    readonly WrongCount countFalse = new(untilHelp: 3);
    readonly SpokenPrompt prompt = new();
    readonly Interruptible hand = new();

    bool isHelpDue;

    ListButtonAnswerController Buttons => Scene.ListButtonAnswerController;

    QuestionController Question => Scene.QuestionController;

    public override void OnUpdate()
    {
        if (prompt.IsPlaying) return;
        if (wait.TickSilence()) Run(PlayCTA);
        if (wait.TickUnanswered()) Run(StartGuidingHand);
    }

    public void OnMMEvent(ButtonAnswerChannel eventType)
    {
        var button = eventType.Data;
        wait.Restart(byAnswer: true);
        hand.Stop();
        prompt.Cut();
        Buttons.Current.SetOpen(false);
        if (button.IsCorrect)
        {
            DebugPivran.Log(() => "Correct");
            countFalse.Reset();
            Run(visit => Accept(button, visit));
            return;
        }

        DebugPivran.Log(() => "False");
        isHelpDue = countFalse.Add();
        Raise(new StateChannel(StateName.Status.FalseStart, new FalseData(Buttons.Current.IndexOf(button))));
    }

    protected override Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay");
        wait.Restart(byAnswer: false);
        ListenDuring(visit, this);
        Buttons.ActiveAnswer();
        if (!isHelpDue) return Task.CompletedTask;
        isHelpDue = false;
        return StartGuidingHand(visit);
    }

    Task PlayCTA(CancellationToken visit) => prompt.Say([Scene.FindTheSound, Question.AudioAnswerCorrect], visit);

    Task StartGuidingHand(CancellationToken visit)
    {
        var right = Buttons.Current.First(button => button.IsCorrect);
        return hand.Run(cancel => Scene.GuidingController.ShowTap(right.Owner, cancel, taps: 3), visit);
    }

    async Task Accept(ButtonAnswerController button, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.AudioCorrect);
        button.AnimCorrect();
        PlayAudioHelper.PlayAudio(button.AudioPhonic);
        Scene.FireworkController.Burst(button.GetPosition() + new Vector2(0, 0.5f));
        await Wait.While(() => Scene.FireworkController.Owner.ActiveInHierarchy, visit);
        await MoveAnswer(visit);
        Raise(new StateChannel(StateName.Status.CorrectStart));
    }

    /// <summary>The sounds fly together again, and the word is read with the found one in colour.</summary>
    async Task MoveAnswer(CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.WordMore);
        await Buttons.MoveInPhonic(visit);
        Buttons.SetStateAnswer(false);
        Question.ShowTextQuestionCorrect();
        await PlayAudioHelper.PlayAudio(Question.AudioQuestion, visit);
        Question.SetActiveQuestion(false);
    }
}
