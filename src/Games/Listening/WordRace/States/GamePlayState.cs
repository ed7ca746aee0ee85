using Pivran.Game.Helper;
using PivranBase.Guiding;
using PivranBase.Observer;

namespace Pivran.Game.DizeduvOzaruvazUvur;

public sealed record GamePlayStateDependency(
    GameplayConfig GameplayConfig, GuidingController Guiding, List<CharacterController> ListCharacter,
    AnimCharacter AnimCharacter, List<ButtonAnswerController> ListButton);

/// <summary>Judges a word when it is let go. Two wrong ones let a rival run; any further one brings the hand.</summary>
public sealed class GamePlayState : GameState<GamePlayStateDependency, AnswerChanel?>, EventListener<AnswerChanel>
{
    const int MAX_WRONG = 2;
    const float StageSeconds = 1;

    readonly IdleTimer timer = new(seconds: 10);
    int countWrong;

    /// <summary>The rival who ran last, in whichever turn, and so may not run next.</summary>
    CharacterController? characterMove;

    public override void OnUpdate()
    {
        if (timer.Tick()) Raise(new StateChannel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(AnswerChanel eventType)
    {
        if (eventType.Data is not ButtonAnswerController button) return;
        if (eventType.TypeEvent == AnswerChanel.Type.ClickAnswerDown)
        {
            timer.Reset();
            PlayAudioHelper.PlayAudio(Scene.GameplayConfig.SfxClick);
            Choose(button);
        }
        else if (eventType.TypeEvent == AnswerChanel.Type.None) Scene.ListButton.SetOpen(true);
        else if (button.IsCorrect) Accept(button);
        else if (++countWrong > MAX_WRONG) Run(PointAtRightWord);
        else Run(visit => Refuse(button, visit));
    }

    protected override Task Visit(AnswerChanel? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        Scene.ListButton.SetOpen(true);
        if (data is AnswerChanel handedOn) OnMMEvent(handedOn);
        return Task.CompletedTask;
    }

    void Choose(ButtonAnswerController button)
    {
        Scene.ListButton.SetOpen(false);
        button.IsChosen = true;
    }

    void Accept(ButtonAnswerController button)
    {
        countWrong = 0;
        Choose(button);
        PlayAudioHelper.PlayAudio(Scene.GameplayConfig.SfxCorrect);
        button.ChangeColorButton(isCorrect: true);
        RunStage(Scene.ListCharacter.First(runner => runner.IsChoose));
        Raise(new StateChannel(StateName.Status.NextTurnStart));
    }

    async Task Refuse(ButtonAnswerController button, CancellationToken visit)
    {
        var rivals = Scene.ListCharacter.FindAll(runner => !runner.IsChoose && runner != characterMove);
        if (rivals.Count > 0) RunStage(characterMove = Chance.Pick(rivals));
        PlayAudioHelper.PlayAudio(Scene.GameplayConfig.SfxWrong);
        button.ChangeColorButton(isCorrect: false);
        await Wait.Milliseconds(250, visit);
        button.ResetColor();
        Scene.ListButton.SetOpen(true);
    }

    Task PointAtRightWord(CancellationToken visit)
    {
        Scene.ListButton.SetOpen(true);
        return Scene.Guiding.ShowTap(Scene.ListButton.First(button => button.IsCorrect).Owner, visit, Tween.Forever);
    }

    void RunStage(CharacterController runner)
    {
        var movements = Scene.AnimCharacter;
        runner.MoveTo(runner.Owner.Position + new Vector2(StaticValue.TravelDistance, 0), StageSeconds, Ease.Linear);
        foreach (var each in Scene.ListCharacter)
            each.PlayAnimation(each == runner ? movements.Accelerate : movements.Sad, then: movements.Normal);
    }
}
