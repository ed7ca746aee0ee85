using Pivran.Game.Helper;
using PivranBase.Firework;
using PivranBase.Observer;

namespace Pivran.Game.HatchingEggs;

public sealed record GamePlayStateDependency(
    BarQuestionController BarQuestion, GameplayConfig GameplayConfig, MotherHenConfig MotherHenConfig,
    List<ButtonMotherHenController> ListButtonMotherHen, FireworkController Firework,
    HandleListChickenController HandleListChicken);

/// <summary>Asks for the word. Wrong taps are not counted; the right one hatches an egg.</summary>
public sealed class GamePlayState : GameState<GamePlayStateDependency, ButtonMotherHenController?>, EventListener<AnswerChanel>
{
    readonly IdleTimer timer = new(seconds: 10);
    readonly SpokenPrompt prompt = new();

    public override void OnUpdate()
    {
        // The timer rests while an egg hatches, or the hand would come sooner for the next word.
        if (Scene.ListButtonMotherHen[0].IsOpen && timer.Tick()) Raise(new StateChanel(StateName.Status.GuidingStart));
    }

    public void OnMMEvent(AnswerChanel eventType) => Run(visit => HandleTap(eventType.Data, visit));

    protected override Task Visit(ButtonMotherHenController? data, CancellationToken visit)
    {
        ListenDuring(visit, this);
        Scene.ListButtonMotherHen.SetOpen(true);
        return data is ButtonMotherHenController hen
            ? HandleTap(hen, visit)
            : prompt.Say([Scene.BarQuestion.AudioGuiding, Scene.BarQuestion.AudioQuestion], visit);
    }

    async Task HandleTap(ButtonMotherHenController hen, CancellationToken visit)
    {
        var config = Scene.GameplayConfig;
        var movements = Scene.MotherHenConfig;
        timer.Reset();
        prompt.Cut();
        if (!hen.IsCorrect)
        {
            hen.IsChosen = false;
            hen.PlayOnce(movements.ChooseWrong, then: movements.Idle);
            PlayAudioHelper.PlayAudio(config.SfxWrong);
            return;
        }

        Scene.ListButtonMotherHen.SetOpen(false);
        hen.IsChosen = true;
        PlayAudioHelper.PlayAudio(config.SfxCorrect);
        PlayAudioHelper.PlayAudio(hen.AudioAnswer);
        await hen.PlayAnimation(movements.ChooseCorrect, loop: false).UntilCompleted(visit);

        hen.PlayAnimation(movements.Idle, loop: true);
        var row = Scene.HandleListChicken;
        var pallets = row.GetCurrentPallets();
        if (row.Index < pallets.Count) Scene.Firework.Burst(pallets[row.Index].Owner);
        else DebugPivran.LogError(() => $"Invalid index {row.Index} / pallet count {pallets.Count}");
        row.PlayEggHatchThenChickIdle();
        PlayAudioHelper.PlayAudio(config.SfxEggHatch);
        await Wait.Milliseconds(config.Delay1000, visit);
        Raise(new StateChanel(StateName.Status.PlayFinish));
    }
}
