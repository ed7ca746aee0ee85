using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.DozurudaDerOvover;

public sealed record GamePlayDependency(
    QuestionController QuestionController, FireworkController FireworkController, GuidingController GuidingController,
    ListButtonAnswerController ListButtonAnswerController, ConfigSound Sounds);

/// <summary>Silence brings the question again, and the third wrong sound in a row brings the hand.</summary>
public sealed class DozurudaDerOvoverGamePlayState : GameState<GamePlayDependency>, EventListener<ButtonAnswerChannel>
{
    readonly IdleTimer idle = new(seconds: 7);
    readonly WrongCount countFalse = new(untilHelp: 3);
    readonly SpokenPrompt prompt = new();
    readonly Interruptible hand = new();

    bool isHelpDue;

    List<ButtonAnswerController> Buttons => Scene.ListButtonAnswerController.Current;

    QuestionController Question => Scene.QuestionController;

    public override void OnUpdate()
    {
        if (!prompt.IsPlaying && idle.Tick())
            Run(visit => prompt.Say([Scene.Sounds.FindTheSound, Question.AudioAnswerCorrect], visit));
    }

    public void OnMMEvent(ButtonAnswerChannel eventType)
    {
        var button = eventType.Data;
        idle.Reset();
        hand.Stop();
        prompt.Cut();
        Buttons.SetOpen(false);
        DebugPivran.Log(() => button.IsCorrect ? "Correct" : "False");
        if (button.IsCorrect)
        {
            Run(visit => MoveAnswer(button, visit));
            return;
        }

        isHelpDue = countFalse.Add();
        Raise(new StateChannel(StateName.Status.FalseStart, new FalseData(Buttons.IndexOf(button))));
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay");
        idle.Reset();
        ListenDuring(visit, this);
        Buttons.SetOpen(true);
        if (!isHelpDue) return Task.CompletedTask;
        isHelpDue = false;
        var right = Buttons.First(button => button.IsCorrect);
        return hand.Run(cancel => Scene.GuidingController.ShowTap(right.Owner, cancel, taps: 3), visit);
    }

    /// <summary>The sounds fly together again, and the word is read with the found one in colour.</summary>
    async Task MoveAnswer(ButtonAnswerController button, CancellationToken visit)
    {
        countFalse.Reset();
        PlayAudioHelper.PlayAudio(Scene.Sounds.Correct);
        button.AnimCorrect();
        PlayAudioHelper.PlayAudio(button.AudioPhonic);
        Scene.FireworkController.Burst(button.Owner.Position + new Vector2(0, 0.5f));
        await Wait.While(() => Scene.FireworkController.Owner.ActiveInHierarchy, visit);

        PlayAudioHelper.PlayAudio(Scene.Sounds.WordMore);
        await Scene.ListButtonAnswerController.MoveInPhonic(visit);
        Question.ShowTextQuestionCorrect();
        await PlayAudioHelper.PlayAudio(Question.AudioQuestion, visit);
        Question.SetActiveQuestion(false);
        Raise(new StateChannel(StateName.Status.CorrectStart));
    }
}
