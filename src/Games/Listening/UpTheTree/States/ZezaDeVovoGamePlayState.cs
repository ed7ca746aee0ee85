using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.ZezaDeVovo;

public sealed record GamePlayDependency(
    BirdController BirdController, BoughManager BoughManager, TransformController TransformController,
    PanelDarkController PanelDarkController, AudioClip AudioCorrect, AudioClip AudioWrong, AudioClip TapOn, AudioClip ShowText);

/// <summary>
/// One bough. A new word is first shown and said; a wrong nest stays shut; the bird flies to the right one. Silence brings the
/// question again, and in the end the right nest beckons too.
/// </summary>
public sealed class ZezaDeVovoGamePlayState : GameState<GamePlayDependency, GamePlayData>, EventListener<ButtonAnswerChannel>
{
    const int DELAY_SHOWTEXT = 1000;

    readonly AnswerWait wait = new(silence: 15, unanswered: 45);
    readonly SpokenPrompt hint = new();

    AudioClip? word;

    BoughController Bough => Scene.BoughManager.BoughCurrent;

    ButtonAnswerController RightNest => Bough.ListButtonAnswer.First(nest => nest.IsCorrect);

    AnimationBird Bird => Scene.BirdController.AnimationBird;

    public override void OnUpdate()
    {
        if (wait.TickSilence()) Run(PlayGuiding);
        if (wait.TickUnanswered()) RightNest.Pulse(1.15f, seconds: 0.3f, times: 5);
    }

    public void OnMMEvent(ButtonAnswerChannel eventType)
    {
        var nest = eventType.Data;
        wait.Restart(byAnswer: true);
        Bough.SetActiveButtonInBough(false);
        hint.Cut();
        if (nest.IsCorrect) Run(visit => StateCorrect(nest, visit), "StateCorrect cancelled", "StateCorrect exception: ");
        else Run(visit => StateWrong(nest, visit));
    }

    protected override async Task Visit(GamePlayData play, CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate GamePlay");
        word = Scene.TransformController.ListAudioQuestion[play.CurrentMiniturn];
        ListenDuring(visit, this);
        if (play.TurninWord == 0) await InitPanelDark(visit);
        Bough.SetActiveButtonInBough(true);
    }

    Task PlayGuiding(CancellationToken visit) => hint.Say([Scene.TapOn, word], visit);

    async Task InitPanelDark(CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.ShowText);
        await Scene.PanelDarkController.Activepanel(RightNest.GetText()).Await(visit);
        await PlayAudioHelper.PlayAudio(word, visit);
        await Wait.Milliseconds(DELAY_SHOWTEXT, visit).Logged(
            canceled: "InitPanelDark.FadeOut: Operation cancelled", failed: "FadeOut in InitPanelDark exception: ");
        await Scene.PanelDarkController.FadeOutPanelDark().Await(visit);
    }

    async Task StateWrong(ButtonAnswerController nest, CancellationToken visit)
    {
        nest.ChooseDone = true;
        PlayAudioHelper.PlayAudio(Scene.AudioWrong);
        if (Bird.GetActiveanimRight()) Bird.WrongRight();
        else Bird.WrongLeft();
        nest.FadeOutText();
        await nest.StartAnimNest(visit);
        nest.IsChosen = false;
        Bough.ListButtonAnswer.Where(each => !each.ChooseDone).SetOpen(true);
    }

    async Task StateCorrect(ButtonAnswerController nest, CancellationToken visit)
    {
        PlayAudioHelper.PlayAudio(Scene.AudioCorrect);
        foreach (var other in Bough.ListButtonAnswer.Where(each => !each.IsCorrect)) other.FadeOutText();
        Run(nest.StartAnimNest);
        await Bird.Happy(visit);
        await Scene.BirdController.MoveToNestCorrect(nest.Owner, visit);
        SetBirdIdle(Bough.ListButtonAnswer.IndexOf(nest));
        await PlayAudioHelper.PlayAudio(word, visit);
        DebugPivran.Log(() => "Next Turn true");
        NextMiniTurn();
    }

    /// <summary>On an outer nest the bird turns towards the trunk.</summary>
    void SetBirdIdle(int place)
    {
        var isLast = place == Bough.ListButtonAnswer.Count - 1;
        Bird.Land(faceRight: place == 0 || (!isLast && Bird.GetActiveanimRight()));
    }

    void NextMiniTurn()
    {
        DebugPivran.Log(() => "Next Turn");
        Raise(new StateChannel(StateName.Status.NextMiniTurnStart));
    }
}
